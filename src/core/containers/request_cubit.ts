import { Cubit } from "@/packages/bloc/cubit";
import { loader, type Request, type RequestStates, sender } from "./request";

/**
 * A container whose methods are requests; `RequestBloc` is the same for one with events.
 *
 *     readonly fetchPaymentProfile = this.loads(() => this.repository.paymentProfile(), {
 *       during: () => new PaymentProfileLoading(),
 *       done: (profile) => new PaymentProfileSuccess(profile),
 *       failed: ({ message }) => new PaymentProfileFailure(message),
 *     });
 */
export abstract class RequestCubit<State> extends Cubit<State> {
  private readonly tell = (state: State) => this.emit(state);

  /** For what changes something: a second tap does nothing while the first request is on its way. */
  protected sends<Given extends unknown[], Answer>(
    request: Request<Given, Answer>,
    states: RequestStates<State, Given, Answer>,
  ): (...given: Given) => Promise<void> {
    const send = sender(this, request, states);
    return (...given) => send(this.tell, ...given);
  }

  /** For what is shown: the newest request counts, the answer to an older one is dropped. */
  protected loads<Given extends unknown[], Answer>(
    request: (...given: Given) => Promise<Answer>,
    states: RequestStates<State, Given, Answer>,
  ): (...given: Given) => Promise<void> {
    const load = loader(this, request, states);
    return (...given) => load(this.tell, ...given);
  }
}
