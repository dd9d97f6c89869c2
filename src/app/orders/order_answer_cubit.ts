import { RequestCubit } from "@/core/containers/request_cubit";
import type { Order } from "@/core/data/models/order";
import type { Repository } from "@/core/data/repository/repository";
import type { OrderBloc } from "./order_bloc";
import { RefreshOrder } from "./order_event";
import { sendsOnce } from "./sends_once";

/** What one of the two answers to an order. However that ends, the order is asked for anew. */
export abstract class OrderAnswerCubit<
  State,
  Answers extends Pick<Repository, "fetchOrder">,
> extends RequestCubit<State> {
  private readonly once = sendsOnce(() => this.repository.fetchOrder(this.order.orderId));

  constructor(
    initial: State,
    protected readonly order: OrderBloc,
    protected readonly repository: Answers,
  ) {
    super(initial);
  }

  /** For an answer that the order takes once: `isTaken` tells whether an earlier attempt has arrived. */
  protected answerOnce(
    isTaken: (order: Order) => boolean,
    send: (order?: Order) => Promise<unknown>,
  ): Promise<void> {
    return this.thenRefreshes(this.once(isTaken, send));
  }

  /** After a failure too: the answer may have been taken all the same. */
  protected thenRefreshes(answering: Promise<void>): Promise<void> {
    return answering.finally(() => this.order.add(new RefreshOrder()));
  }
}
