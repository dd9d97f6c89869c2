import type { Order } from "@/core/data/models/order";
import type { CreatePaymentDetails } from "@/core/data/models/payment";
import type { Repository } from "@/core/data/repository/repository";
import {
  ActiveOrderException,
  type ApiResponseException,
} from "@/packages/zarnel_api/api_exception";
import { type ChosenMethod, PayingCubit } from "../paying/paying_cubit";
import { PayingState } from "../paying/paying_state";

export abstract class OrderPayingState extends PayingState {
  readonly order?: Order;
  readonly paymentDetails?: CreatePaymentDetails;
}

export abstract class OrderPayingCubit<State extends OrderPayingState> extends PayingCubit<State> {
  constructor(
    initial: State,
    methods: ChosenMethod,
    private readonly orders: Pick<Repository, "fetchOrder">,
  ) {
    super(initial, methods);
  }

  protected abstract loadPaymentDetails(): Promise<CreatePaymentDetails>;

  protected override async refused(
    error: ApiResponseException,
  ): Promise<Partial<OrderPayingState>> {
    // Nobody pays an order twice: an earlier attempt has come through after all.
    const isOwn = error instanceof ActiveOrderException && error.orderId === this.state.order?.id;
    if (isOwn) return { paymentInitiated: true };
    // The wallet may cover less than before.
    return error.failure.errors.payment_method
      ? { error, ...(await this.newDetails()) }
      : { error };
  }

  private async newDetails(): Promise<Partial<OrderPayingState>> {
    try {
      return { paymentDetails: await this.loadPaymentDetails() };
    } catch (error) {
      this.reportError(error);
      return {};
    }
  }

  /** An order that has moved on has its payment, or can't be paid any more; both its page tells. */
  protected override async lookUp(): Promise<Partial<OrderPayingState> | undefined> {
    const { order } = this.state;
    if (!order) return undefined;
    const { status } = await this.orders.fetchOrder(order.id);
    return status === order.status ? undefined : { paymentInitiated: true };
  }
}
