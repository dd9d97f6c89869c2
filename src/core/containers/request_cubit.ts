import { Cubit } from "@/packages/bloc/cubit";
import { carryOut, type RequestSteps } from "./request_steps";

/** A container whose methods are requests; `RequestBloc` is the same for one with events. */
export abstract class RequestCubit<State> extends Cubit<State> {
  private isSending = false;
  private newestLoad = 0;

  /** For what changes something: a second tap does nothing while the first request is on its way. */
  protected async send<Answer>(steps: RequestSteps<State, Answer>): Promise<void> {
    if (this.isSending) return;
    this.isSending = true;
    try {
      await carryOut(this, (state) => this.emit(state), steps);
    } finally {
      this.isSending = false;
    }
  }

  /** For what is shown: the newest request counts, the answer to an older one is dropped. */
  protected load<Answer>(steps: RequestSteps<State, Answer>): Promise<void> {
    const load = ++this.newestLoad;
    const emit = (state: State) => {
      if (load === this.newestLoad) this.emit(state);
    };
    return carryOut(this, emit, steps);
  }
}
