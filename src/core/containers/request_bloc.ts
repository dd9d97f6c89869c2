import { Bloc, type EventClass } from "@/packages/bloc/bloc";
import { droppable, restartable } from "@/packages/bloc/transformers";
import { carryOut, type RequestSteps } from "./request_steps";

/**
 * A container whose events are requests:
 *
 *     this.sends(SubmitEmail, ({ email }) => ({
 *       during: () => new EmailActivating(),
 *       request: () => repository.activateEmailConfirmation(email),
 *       done: () => new EmailActivated(),
 *       failed: (error) => new EmailActivationFailed(error),
 *     }));
 */
export abstract class RequestBloc<Event extends object, State> extends Bloc<Event, State> {
  /** For what changes something: a second tap does nothing while the first request is on its way. */
  protected sends<E extends Event, Answer>(
    type: EventClass<E>,
    steps: (event: E) => RequestSteps<State, Answer>,
  ): void {
    this.on(type, (event, emit) => carryOut(this, emit, steps(event)), droppable);
  }

  /** For what is shown: the newest request counts, the answer to an older one is dropped. */
  protected loads<E extends Event, Answer>(
    type: EventClass<E>,
    steps: (event: E) => RequestSteps<State, Answer>,
  ): void {
    this.on(type, (event, emit) => carryOut(this, emit, steps(event)), restartable);
  }
}
