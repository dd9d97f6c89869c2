import { Bloc, type Emit } from "@/packages/bloc/bloc";
import type { TypeOf } from "@/packages/bloc/scope";
import type { Transformer } from "@/packages/bloc/transformers";
import { carryOut, loader, type Request, type RequestStates, sender } from "./request";

/**
 * A container whose events are requests:
 *
 *     this.sends(SubmitEmail, ({ email }) => repository.activateEmailConfirmation(email), {
 *       during: () => new EmailActivating(),
 *       done: () => new EmailActivated(),
 *       failed: (error) => new EmailActivationFailed(error),
 *     });
 */
export abstract class RequestBloc<Event extends object, State> extends Bloc<Event, State> {
  /** For what changes something: a second tap does nothing while the first request is on its way. */
  protected sends<E extends Event, Answer>(
    type: TypeOf<E>,
    request: Request<[E], Answer>,
    states: RequestStates<State, [E], Answer>,
    rule?: Transformer,
  ): void {
    const send = sender(this, request, states);
    this.on(type, (event, emit) => send(emit, event), rule);
  }

  /** For what is shown: the newest request counts, the answer to an older one is dropped. */
  protected loads<E extends Event, Answer>(
    type: TypeOf<E>,
    request: (event: E) => Promise<Answer>,
    states: RequestStates<State, [E], Answer>,
  ): void {
    const load = loader(this, request, states);
    this.on(type, (event, emit) => load(emit, event));
  }

  /** Handles a request for a container that does something else as well. */
  protected asks<Answer>(
    emit: Emit<State>,
    request: () => Promise<Answer>,
    states: RequestStates<State, [], Answer>,
  ): Promise<void> {
    return carryOut(this, emit, request, states, []);
  }
}
