import type { Emit } from "@/packages/bloc/bloc";
import type { AnyCubit } from "@/packages/bloc/cubit";
import { blocObserver } from "@/packages/bloc/observer";
import {
  type ApiResponseException,
  asResponseException,
} from "@/packages/zarnel_api/api_exception";

/** A request, and what a container's state is during and after it. */
export interface RequestSteps<State, Answer> {
  readonly during?: () => State;
  readonly request: () => Promise<Answer>;
  readonly done: (answer: Answer) => State;
  /** An error that nobody expected comes as one that says "something_went_wrong". */
  readonly failed: (error: ApiResponseException) => State;
}

/** The state from before the request never stays, whatever happens. */
export async function carryOut<State, Answer>(
  container: AnyCubit,
  emit: Emit<State>,
  { during, request, done, failed }: RequestSteps<State, Answer>,
): Promise<void> {
  if (during) emit(during());
  let outcome: State;
  try {
    outcome = done(await request());
  } catch (error) {
    blocObserver().onError?.(container, error);
    outcome = failed(asResponseException(error));
  }
  emit(outcome);
}
