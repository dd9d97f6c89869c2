import type { PaymentMethodsController } from "@/app/payment/methods/payment_methods_controller";
import { UndecidedPayment } from "@/app/payment/undecided_payment";
import { once, UndecidedFailure } from "@/core/containers/once";
import { RequestCubit } from "@/core/containers/request_cubit";
import { SaaDetails } from "@/core/data/models/authentication";
import type { BrowserConfig } from "@/core/data/models/browser_config";
import type { PaymentMethodDetails } from "@/core/data/models/payment_method";
import {
  type ApiResponseException,
  asResponseException,
  SaaRequiredException,
} from "@/packages/zarnel_api/api_exception";
import type { FormErrors, PayingState } from "./paying_state";

/** These go with every payment. */
export interface Payment {
  readonly paymentMethod: PaymentMethodDetails;
  readonly browserConfig: BrowserConfig;
  /** Proves who is paying, once the server has asked for it. */
  readonly saa?: string;
}

export type ChosenMethod = Pick<
  PaymentMethodsController,
  "getSelectedPaymentMethod" | "setShowValidationError"
>;

/** What a page learns from an attempt. */
type Outcome<State> = Partial<State> | Partial<PayingState>;

/**
 * The way to pay that all pages share. A payment is sent once for each tap and never again by itself.
 * Where no answer tells what became of it, the page looks that up before it offers another try.
 */
export abstract class PayingCubit<State extends PayingState> extends RequestCubit<State> {
  private saa: string | undefined;

  private readonly sendOnce = once(
    (payment: Payment) => this.send(payment),
    async () => {
      const answer = await this.lookUp();
      return answer && { answer };
    },
    { isPayment: true, isWanted: () => !this.isClosed },
  );

  constructor(
    initial: State,
    private readonly methods: ChosenMethod,
  ) {
    super(initial);
  }

  /** Sends the payment, and gives what the page knows then. */
  protected abstract send(payment: Payment): Promise<Outcome<State>>;

  /** Gives what the page knows when the server has the payment, nothing when it hasn't, and fails while it can't tell. */
  protected abstract lookUp(): Promise<Outcome<State> | undefined>;

  protected findErrors(): FormErrors {
    return {};
  }

  /** Does what has to be done before the first payment. */
  protected async prepare(): Promise<void> {}

  protected async refused(error: ApiResponseException): Promise<Partial<PayingState>> {
    return { error };
  }

  updateBrowserConfig(browserConfig: BrowserConfig): void {
    this.change({ browserConfig });
  }

  async pay(): Promise<void> {
    const { browserConfig, isSubmitting, paymentInitiated } = this.state;
    if (!browserConfig || isSubmitting || paymentInitiated) return;
    this.change({ isSubmitting: true, error: undefined, errors: {} });
    const outcome = await this.attempt(browserConfig).catch((error) => this.failed(error));
    this.change({ isSubmitting: false, ...outcome });
  }

  /** Goes on with a payment that needed proof; without a token the buyer thought better of it. */
  async setSaaAndPay(token: string | undefined): Promise<void> {
    if (!token) return;
    this.saa = token;
    await this.pay();
  }

  protected change(changes: Outcome<State>): void {
    this.emit(this.state.copyWith(changes as never));
  }

  private async attempt(browserConfig: BrowserConfig): Promise<Partial<PayingState>> {
    const errors = this.findErrors();
    if (Object.keys(errors).length > 0) return { errors };
    await this.prepare();

    const paymentMethod = await this.methods.getSelectedPaymentMethod();
    const { type, resourceId } = paymentMethod;
    if (type === "none") {
      this.methods.setShowValidationError(true);
      return { errors: { payment_method: "required" } };
    }
    if (type === "card" && !resourceId) return { errors: { card: "required" } };

    try {
      return await this.sendOnce({ paymentMethod, browserConfig, saa: this.saa });
    } catch (error) {
      this.reportError(error);
      return this.outcomeOf(asResponseException(error));
    }
  }

  private async outcomeOf(error: ApiResponseException): Promise<Partial<PayingState>> {
    if (error instanceof SaaRequiredException) {
      return { saaDetails: SaaDetails.fromException(error) };
    }
    if (error instanceof UndecidedFailure) return { error: new UndecidedPayment(error) };
    return error.isRefusal ? this.refused(error) : { error };
  }

  /** Only for failures before anything was paid. */
  private failed(unknown: unknown): Partial<PayingState> {
    this.reportError(unknown);
    const error = asResponseException(unknown);
    return { error, errors: error.failure.errors };
  }
}

// biome-ignore lint/suspicious/noExplicitAny: of any page
export type AnyPayingCubit = PayingCubit<any>;
