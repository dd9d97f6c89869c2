import { RequestCubit } from "@/core/containers/request_cubit";
import type { BoostedAdsOrder } from "@/core/data/models/boosts";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { Wallet } from "@/core/data/models/wallet";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { Json } from "@/packages/record/field";
import { asResponseException } from "@/packages/zarnel_api/api_exception";
import { announceBoost } from "./announce_boost";
import { type CardOutcome, cardOutcome } from "./card_outcome";
import { openCardSheet } from "./open_card_sheet";

export class BoostAdsPaymentState extends Value {
  static override readonly toldOnce: News<BoostAdsPaymentState> = [
    "isOrderCancelled",
    "errorMessage",
  ];

  readonly completedPayment: boolean = false;
  readonly isCancelInProgress: boolean = false;
  readonly isOrderCancelled?: boolean;
  /** Nobody told how a payment ended, and the order isn't among those to be paid any more. */
  readonly isOrderGone: boolean = false;
  readonly isInitializing: boolean = false;
  readonly isPaymentInProgress: boolean = false;
  /** What the payment provider's sheet is opened with. */
  readonly paymentMethods?: Json;
  readonly wallet?: Wallet;
  /** The key or text of why the last action failed. */
  readonly errorMessage?: string;
  readonly paymentMethodsInitializationError?: string;

  constructor(readonly order: BoostedAdsOrder) {
    super();
  }
}

type Payments = Pick<
  Repository,
  | "adBoostedUpdates"
  | "cancelAdsBoostOrder"
  | "fetchWallet"
  | "getAdBoostPaymentMethods"
  | "getBoostPendingOrder"
  | "payAdBoostWithWallet"
>;

interface Options {
  /** Whoever has no payment profile has no wallet either. */
  readonly hasWallet: boolean;
  readonly repository?: Payments;
  readonly openSheet?: typeof openCardSheet;
}

/** What became of a payment is known, or can't be told now: the page may be left again. */
const settled = { isInitializing: false, isPaymentInProgress: false };

const emptyWallet = new Wallet({ balance: MoneyAmount.zero, withdrawalInProgress: false });

/** Pays an order of boosts, or cancels it. */
export class BoostAdsPaymentCubit extends RequestCubit<BoostAdsPaymentState> {
  private readonly loadMethods = this.loads(
    () =>
      Promise.all([
        this.repository.getAdBoostPaymentMethods(),
        this.options.hasWallet ? this.repository.fetchWallet() : emptyWallet,
      ]),
    {
      during: () => this.loading,
      done: ([paymentMethods, wallet]) =>
        this.state.copyWith({ isInitializing: false, paymentMethods, wallet }),
      failed: ({ failure }) =>
        this.state.copyWith({
          isInitializing: false,
          paymentMethodsInitializationError: failure.getError,
        }),
    },
  );

  /** The order after a payment that failed. */
  private readonly reload = this.loads(() => this.repository.getBoostPendingOrder(), {
    during: () => this.loading,
    done: (order = this.state.order) => this.state.copyWith({ ...settled, order }),
    failed: ({ failure }) => this.state.copyWith({ ...settled, errorMessage: failure.getError }),
  });

  /** The order after a payment whose end nobody told. Until it is known, nothing is paid again. */
  private readonly lookUp = this.loads(() => this.repository.getBoostPendingOrder(), {
    during: () => this.loading,
    done: (order) => {
      this.isOutcomeUnknown = false;
      const isPending = order?.id === this.state.order.id;
      return this.state.copyWith({
        ...settled,
        ...(isPending ? { order } : { isOrderGone: true }),
      });
    },
    failed: ({ failure }) =>
      this.state.copyWith({ ...settled, paymentMethodsInitializationError: failure.getError }),
  });

  readonly cancelOrder = this.sends(() => (this.isBusy ? undefined : this.cancel()), {
    during: () => this.state.copyWith({ isCancelInProgress: true }),
    done: () => this.state.copyWith({ isCancelInProgress: false, isOrderCancelled: true }),
    failed: ({ failure }) =>
      this.state.copyWith({ isCancelInProgress: false, errorMessage: failure.getError }),
  });

  private readonly repository: Payments;
  private readonly openSheet: typeof openCardSheet;
  private isOutcomeUnknown = false;

  constructor(
    order: BoostedAdsOrder,
    private readonly options: Options,
  ) {
    super(new BoostAdsPaymentState(order));
    this.repository = options.repository ?? locate("repository");
    this.openSheet = options.openSheet ?? openCardSheet;
    if (order.status === "payment_received") this.paymentCompleted();
    else void this.initialPaymentMethods();
  }

  private get loading(): BoostAdsPaymentState {
    return this.state.copyWith({
      isInitializing: true,
      paymentMethodsInitializationError: undefined,
    });
  }

  private get isBusy(): boolean {
    const { isPaymentInProgress, isCancelInProgress, isInitializing, completedPayment } =
      this.state;
    const isRunning = isPaymentInProgress || isCancelInProgress || isInitializing;
    return isRunning || completedPayment || this.isOutcomeUnknown;
  }

  /** What the page needs to go on; asked again after a failure. */
  async initialPaymentMethods(): Promise<void> {
    if (this.isOutcomeUnknown) await this.findOutcome();
    else await this.loadMethods();
  }

  async payWithWallet(): Promise<void> {
    await this.pay(async () => {
      try {
        await this.repository.payAdBoostWithWallet(this.state.order.id);
        return "paid";
      } catch (thrown) {
        const error = asResponseException(thrown);
        if (!error.isRefusal) throw error;
        this.reportError(error);
        this.emit(this.state.copyWith({ errorMessage: error.failure.getError }));
        return "closed";
      }
    });
  }

  async payByCard(): Promise<void> {
    const { order, paymentMethods } = this.state;
    if (!paymentMethods) return;
    await this.pay(async () => cardOutcome(await this.openSheet(order, paymentMethods)));
  }

  /** One payment at a time. One that breaks off may have been made all the same. */
  private async pay(attempt: () => Promise<CardOutcome>): Promise<void> {
    if (this.isBusy) return;
    this.emit(this.state.copyWith({ isPaymentInProgress: true }));
    let outcome: CardOutcome = "unknown";
    try {
      outcome = await attempt();
    } catch (error) {
      this.reportError(error);
      this.emit(this.state.copyWith({ errorMessage: "payment_outcome_unknown" }));
    }
    if (this.isClosed) return;
    if (outcome === "paid") this.paymentCompleted();
    else if (outcome === "closed") this.emit(this.state.copyWith({ isPaymentInProgress: false }));
    else {
      this.isOutcomeUnknown = outcome === "unknown";
      await this.findOutcome();
    }
  }

  private async findOutcome(): Promise<void> {
    await (this.isOutcomeUnknown ? this.lookUp() : this.reload());
    if (this.state.order.status === "payment_received") this.paymentCompleted();
  }

  /** A request that breaks off may have cancelled the order all the same. */
  private async cancel(): Promise<void> {
    const { id } = this.state.order;
    try {
      await this.repository.cancelAdsBoostOrder(id);
    } catch (thrown) {
      const error = asResponseException(thrown);
      if (error.isRefusal) throw error;
      const pending = await this.repository.getBoostPendingOrder();
      if (pending?.id === id) throw error;
      this.reportError(error);
    }
  }

  private paymentCompleted(): void {
    this.emit(this.state.copyWith({ completedPayment: true, isPaymentInProgress: false }));
    announceBoost(this.state.order, this.repository);
  }
}
