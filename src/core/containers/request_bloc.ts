import { Bloc, type EventClass, type Order } from "@/packages/bloc/bloc";
import { loader, type Request, type RequestStates, sender } from "./request";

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
    type: EventClass<E>,
    request: Request<[E], Answer>,
    states: RequestStates<State, [E], Answer>,
    order?: Order<Event>,
  ): void {
    const send = sender(this, request, states);
    this.on(type, (event, emit) => send(emit, event), order);
  }

  /** For what is shown: the newest request counts, the answer to an older one is dropped. */
  protected loads<E extends Event, Answer>(
    type: EventClass<E>,
    request: (event: E) => Promise<Answer>,
    states: RequestStates<State, [E], Answer>,
  ): void {
    const load = loader(this, request, states);
    this.on(type, (event, emit) => load(emit, event));
  }
}
