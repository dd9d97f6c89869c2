import type { Emit } from "@/packages/bloc/bloc";
import type { AnyCubit } from "@/packages/bloc/cubit";
import { blocObserver } from "@/packages/bloc/observer";
import {
  type ApiResponseException,
  asResponseException,
} from "@/packages/zarnel_api/api_exception";

/** Asks the server; gives undefined when there is nothing to ask. */
export type Request<Given extends unknown[], Answer> = (
  ...given: Given
) => Promise<Answer> | undefined;

/** What a container's state is during a request and after it. */
export interface RequestStates<State, Given extends unknown[], Answer> {
  readonly during?: (...given: Given) => State;
  readonly done: (answer: Answer, ...given: Given) => State;
  /** An error that nobody expected comes as one that says "something_went_wrong". */
  readonly failed: (error: ApiResponseException, ...given: Given) => State;
}

/** A second call does nothing while the first request is on its way. */
export function sender<State, Given extends unknown[], Answer>(
  container: AnyCubit,
  request: Request<Given, Answer>,
  states: RequestStates<State, Given, Answer>,
) {
  let isSending = false;
  return async (emit: Emit<State>, ...given: Given): Promise<void> => {
    if (isSending) return;
    isSending = true;
    await carryOut(container, emit, request, states, given, () => {
      isSending = false; // Whoever hears the outcome may send again at once.
      return true;
    });
  };
}

/** The newest request counts, the answer to an older one is dropped. */
export function loader<State, Given extends unknown[], Answer>(
  container: AnyCubit,
  request: (...given: Given) => Promise<Answer>,
  states: RequestStates<State, Given, Answer>,
) {
  let newest = 0;
  return (emit: Emit<State>, ...given: Given): Promise<void> => {
    const load = ++newest;
    return carryOut(container, emit, request, states, given, () => load === newest);
  };
}

export async function carryOut<State, Given extends unknown[], Answer>(
  container: AnyCubit,
  emit: Emit<State>,
  request: Request<Given, Answer>,
  { during, done, failed }: RequestStates<State, Given, Answer>,
  given: Given,
  /** Called before the outcome is told; answers whether it still matters. */
  end = () => true,
): Promise<void> {
  try {
    const answering = request(...given);
    if (!answering) {
      end();
      return;
    }
    if (during) emit(during(...given));
    const answer = await answering;
    if (end()) emit(done(answer, ...given));
  } catch (error) {
    blocObserver().onError?.(container, error);
    if (end()) emit(failed(asResponseException(error), ...given));
  }
}
