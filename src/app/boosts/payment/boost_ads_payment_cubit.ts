import { once, UndecidedFailure } from "@/core/containers/once";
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
  /** The order isn't among those to be paid any more: here or on another phone, it was paid or cancelled. */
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
  | "getProduct"
  | "payAdBoostWithWallet"
>;

interface Options {
  /** Whoever has no payment profile has no wallet either. */
  readonly hasWallet: boolean;
  readonly repository?: Payments;
  readonly openSheet?: typeof openCardSheet;
}

/** Once it is known what became of a payment, or that nobody can tell now, the page may be left again. */
const settled = { isInitializing: false, isPaymentInProgress: false };

type CancellationEnd = "isOrderCancelled" | "isOrderGone";

const emptyWallet = new Wallet({ balance: MoneyAmount.zero, withdrawalInProgress: false });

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

  /** The order after a payment that failed, or whose end nobody told. Until that is known, nothing is paid again. */
  private readonly lookUp = this.loads(() => this.findOrder(), {
    during: () => this.loading,
    done: (order) => {
      this.isOutcomeUnknown = false;
      return this.state.copyWith({ ...settled, ...(order ? { order } : { isOrderGone: true }) });
    },
    failed: ({ failure: { getError: text } }) =>
      this.state.copyWith({
        ...settled,
        ...(this.isOutcomeUnknown
          ? { paymentMethodsInitializationError: text }
          : { errorMessage: text }),
      }),
  });

  readonly cancelOrder = this.sends(() => (this.isBusy ? undefined : this.cancel()), {
    during: () => this.state.copyWith({ isCancelInProgress: true }),
    done: (end) => this.state.copyWith({ isCancelInProgress: false, [end]: true }),
    failed: ({ failure }) =>
      this.state.copyWith({ isCancelInProgress: false, errorMessage: failure.getError }),
  });

  private readonly payOnce = once(
    async (): Promise<CardOutcome> => {
      await this.repository.payAdBoostWithWallet(this.state.order.id);
      return "paid";
    },
    async () => !(await this.isPending()) && { answer: "unknown" as const },
    { isPayment: true },
  );

  private readonly cancelOnce = once(
    async (): Promise<CancellationEnd> => {
      await this.repository.cancelAdsBoostOrder(this.state.order.id);
      return "isOrderCancelled";
    },
    async () => {
      const order = await this.findOrder();
      if (!order) return { answer: "isOrderCancelled" as const };
      // Another attempt has paid it meanwhile.
      return order.status === "payment_received" && { answer: "isOrderGone" as const };
    },
  );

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

  /** Fetches what the page needs to go on, and does so again after a failure. */
  async initialPaymentMethods(): Promise<void> {
    if (this.isOutcomeUnknown) await this.findOutcome();
    else await this.loadMethods();
  }

  async payWithWallet(): Promise<void> {
    let refusal: string | undefined;
    await this.pay(async () => {
      try {
        return await this.payOnce();
      } catch (thrown) {
        const error = asResponseException(thrown);
        if (error instanceof UndecidedFailure) throw error;
        this.reportError(error);
        refusal = error.failure.getError;
        return "failed";
      }
    });
    // Who is refused may have paid or cancelled the order on another phone.
    const { completedPayment, isOrderGone } = this.state;
    if (!refusal || completedPayment || isOrderGone) return;
    this.emit(this.state.copyWith({ errorMessage: refusal }));
    await this.renewWallet();
  }

  /** It may hold less than the page shows. */
  private async renewWallet(): Promise<void> {
    try {
      const wallet = await this.repository.fetchWallet();
      if (!this.isClosed) this.emit(this.state.copyWith({ wallet }));
    } catch (error) {
      this.reportError(error);
    }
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
      if (error instanceof UndecidedFailure) return this.tellDoubt(error);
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

  /** It was looked up in vain: now it is up to the person to look again. */
  private tellDoubt({ failure }: UndecidedFailure): void {
    this.isOutcomeUnknown = true;
    const paymentMethodsInitializationError = failure.getError;
    this.emit(this.state.copyWith({ ...settled, paymentMethodsInitializationError }));
  }

  private async findOutcome(): Promise<void> {
    await this.lookUp();
    if (this.state.order.status === "payment_received") this.paymentCompleted();
  }

  /** Who is refused may have paid or cancelled the order on another phone. */
  private async cancel(): Promise<CancellationEnd> {
    try {
      return await this.cancelOnce();
    } catch (error) {
      if (!asResponseException(error).isRefusal || (await this.isPending())) throw error;
      this.reportError(error);
      return "isOrderGone";
    }
  }

  private async isPending(): Promise<boolean> {
    const pending = await this.repository.getBoostPendingOrder();
    return pending?.id === this.state.order.id;
  }

  /** Gives nothing for an order that is gone, unless its listing tells that it was paid: it is boosted since. */
  private async findOrder(): Promise<BoostedAdsOrder | undefined> {
    const { order } = this.state;
    const pending = await this.repository.getBoostPendingOrder();
    if (pending?.id === order.id) return pending;
    const listing = order.items[0]?.listing;
    if (!listing || listing.isBoosted) return undefined;
    const { boosted } = await this.repository.getProduct(listing.id);
    return boosted ? order.copyWith({ status: "payment_received" }) : undefined;
  }

  private paymentCompleted(): void {
    this.emit(this.state.copyWith({ completedPayment: true, isPaymentInProgress: false }));
    announceBoost(this.state.order, this.repository);
  }
}
