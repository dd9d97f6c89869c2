import type { CreatePaymentDetails } from "@/core/data/models/payment";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import type { ChosenMethod, Payment } from "../paying/paying_cubit";
import { OrderPayingCubit, OrderPayingState } from "./order_paying_cubit";

export class RetryPaymentState extends OrderPayingState {
  readonly isInitiating: boolean = true;

  /** The order knows what it costs, and the details say how that would be paid now. */
  get costs(): CreatePaymentDetails | undefined {
    if (!this.order) return undefined;
    const { purchaseAmount, shippingCost, serviceFee, totalCost } = this.order;
    return this.paymentDetails?.copyWith({ purchaseAmount, shippingCost, serviceFee, totalCost });
  }
}

export class RetryPaymentCubit extends OrderPayingCubit<RetryPaymentState> {
  readonly fetchOrder = this.loads(
    () => Promise.all([this.repository.fetchOrder(this.orderId), this.loadPaymentDetails()]),
    {
      during: () => this.state.copyWith({ isInitiating: true, error: undefined }),
      done: ([order, paymentDetails]) =>
        this.state.copyWith({ isInitiating: false, order, paymentDetails }),
      failed: (error) => this.state.copyWith({ isInitiating: false, error }),
    },
  );

  constructor(
    private readonly orderId: string,
    methods: ChosenMethod,
    private readonly repository: Pick<
      Repository,
      "fetchOrder" | "createRetryPaymentDetails" | "retryFailedPaymentRequest"
    > = locate("repository"),
  ) {
    super(new RetryPaymentState(), methods, repository);
    void this.fetchOrder();
  }

  protected override loadPaymentDetails(): Promise<CreatePaymentDetails> {
    return this.repository.createRetryPaymentDetails(this.orderId);
  }

  protected override async send(payment: Payment): Promise<Partial<RetryPaymentState>> {
    await this.repository.retryFailedPaymentRequest(this.orderId, payment);
    return { paymentInitiated: true };
  }
}
