import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { answersOnce, type IsTaken, type SendAnswer } from "./order_answers";
import type { OrderBloc } from "./order_bloc";
import { RefreshOrder } from "./order_event";

/** However an answer ends, the order is asked for anew. */
export abstract class OrderAnswerCubit<
  State,
  Answers extends Pick<Repository, "fetchOrder">,
> extends RequestCubit<State> {
  private readonly sendOnce = answersOnce(() => this.repository.fetchOrder(this.order.orderId));

  constructor(
    initial: State,
    protected readonly order: OrderBloc,
    protected readonly repository: Answers,
  ) {
    super(initial);
  }

  protected answerOnce(isTaken: IsTaken, send: SendAnswer): Promise<void> {
    return this.thenRefreshes(this.sendOnce(isTaken, send));
  }

  /** Asks for the order anew after a failure, too: the answer may have been taken all the same. */
  protected thenRefreshes<T>(answering: Promise<T>): Promise<T> {
    return answering.finally(() => this.order.add(new RefreshOrder()));
  }
}
