import { once } from "@/core/containers/once";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Order } from "@/core/data/models/order";
import type { Repository } from "@/core/data/repository/repository";
import type { OrderBloc } from "./order_bloc";
import { RefreshOrder } from "./order_event";

type IsTaken = (order: Order) => boolean;
type SendAnswer = (seen?: Order) => Promise<unknown>;

/** However an answer ends, the order is asked for anew. */
export abstract class OrderAnswerCubit<
  State,
  Answers extends Pick<Repository, "fetchOrder">,
> extends RequestCubit<State> {
  /** The order as it was when it was last looked up what had become of an answer. */
  private seen?: Order;

  private readonly sendOnce = once(
    async (_: IsTaken, send: SendAnswer): Promise<void> => {
      await send(this.seen);
    },
    async (isTaken) => {
      this.seen = await this.repository.fetchOrder(this.order.orderId);
      return isTaken(this.seen) && { answer: undefined };
    },
  );

  constructor(
    initial: State,
    protected readonly order: OrderBloc,
    protected readonly repository: Answers,
  ) {
    super(initial);
  }

  /**
   * Sends an answer that the order takes once. `isTaken` tells whether it has. `send` gets the order that an
   * earlier attempt may have changed.
   */
  protected answerOnce(isTaken: IsTaken, send: SendAnswer): Promise<void> {
    return this.thenRefreshes(this.sendOnce(isTaken, send));
  }

  /** Asks for the order anew after a failure, too: the answer may have been taken all the same. */
  protected thenRefreshes<T>(answering: Promise<T>): Promise<T> {
    return answering.finally(() => this.order.add(new RefreshOrder()));
  }
}
