import { RequestCubit } from "@/core/containers/request_cubit";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import type { CardDetails } from "@/core/data/models/payment_method";
import { PaymentMethodDetails } from "@/core/data/models/payment_method";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import {
  CardValidator,
  CvvValidator,
  ExpirationDateValidator,
} from "@/packages/mangopay_card/card_validators";
import type { MangoCard } from "@/packages/mangopay_card/mango_pay";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { PaymentMethodsController } from "./payment_methods_controller";
import { type CardRegistry, isExpected, messageOf, registerCard } from "./register_card";

/** The keys of the texts by the fields of the form. */
export type CardErrors = { readonly [Field in keyof MangoCard]?: string };

/** The card that is being typed is no part of the state, which may be written down somewhere. */
export class PaymentMethodsState extends Value {
  static override readonly toldOnce: News<PaymentMethodsState> = ["error", "errorMessage"];

  readonly cardDetails: readonly CardDetails[] = [];
  readonly isLoadInProgress: boolean = false;
  /** Why the saved cards can't be shown. */
  readonly error?: ApiResponseException;
  /** Set when the buyer wanted to pay and had chosen nothing. */
  readonly showValidationError: boolean = false;
  readonly rememberCard: boolean = false;
  readonly cardErrors: CardErrors = {};
  /** Why the new card was refused. */
  readonly errorMessage?: string;

  constructor(readonly selectedPaymentMethod: PaymentMethodDetails) {
    super();
  }
}

interface Options {
  readonly controller: PaymentMethodsController;
  /** What the wallet leaves to be paid. */
  readonly cardCovered: MoneyAmount;
  readonly loadsSavedCards: boolean;
  /** The marketplace's name at the card provider. */
  readonly clientId: () => Promise<string | undefined>;
}

/** What the buyer pays with: a saved card, a new one, PayPal or the wallet. */
export class PaymentMethodsCubit extends RequestCubit<PaymentMethodsState> {
  readonly cardDetailsRequested = this.loads(() => this.repository.getCardDetails(), {
    during: () => this.state.copyWith({ isLoadInProgress: true }),
    done: (cardDetails) => this.offering(cardDetails),
    failed: (error) => this.offering([]).copyWith({ error }),
  });

  /** The new card, as the fields show it. */
  typedCard: MangoCard = { cardNumber: "", expirationDate: "", cvx: "" };
  /** The id of the typed card. A second tap and a repeated payment take the one that is there. */
  private cardId: Promise<string | undefined> | undefined;

  constructor(
    private readonly options: Options,
    private readonly repository: CardRegistry & Pick<Repository, "getCardDetails"> = locate(
      "repository",
    ),
  ) {
    super(new PaymentMethodsState(PaymentMethodDetails.none));
    const before = options.controller.register(this);
    if (before) this.goOnWith(before);
    if (options.loadsSavedCards) void this.cardDetailsRequested();
  }

  private goOnWith({ state, typedCard, cardId }: PaymentMethodsCubit): void {
    const { selectedPaymentMethod, rememberCard, cardErrors } = state;
    this.typedCard = typedCard;
    this.cardId = cardId;
    this.emit(this.state.copyWith({ selectedPaymentMethod, rememberCard, cardErrors }));
  }

  /** The first card is suggested. Whoever has chosen one that is gone chooses anew. */
  private offering(cardDetails: readonly CardDetails[]): PaymentMethodsState {
    const { selectedPaymentMethod: chosen, showValidationError } = this.state;
    const saved = cardDetails.map(({ id }) => PaymentMethodDetails.card(id));
    const offered = [...saved, PaymentMethodDetails.newCard, PaymentMethodDetails.paypal];
    const isUndecided = chosen.equals(PaymentMethodDetails.none);
    const selectedPaymentMethod =
      (isUndecided ? saved[0] : offered.find((each) => each.equals(chosen))) ??
      PaymentMethodDetails.none;
    return this.state.copyWith({
      cardDetails,
      selectedPaymentMethod,
      showValidationError: showValidationError && selectedPaymentMethod.type === "none",
      isLoadInProgress: false,
    });
  }

  private get cardToSubmit(): MangoCard {
    const { cardNumber, cvx, expirationDate } = this.typedCard;
    return {
      cardNumber: cardNumber.replace(/\s/g, ""),
      cvx: cvx.trim(),
      expirationDate: expirationDate.replace("/", "").trim(),
    };
  }

  paymentMethodSelected(selectedPaymentMethod: PaymentMethodDetails): void {
    this.emit(this.state.copyWith({ selectedPaymentMethod, showValidationError: false }));
  }

  updateCard(changes: Partial<MangoCard>): void {
    this.typedCard = { ...this.typedCard, ...changes };
    this.cardId = undefined;
  }

  updateRememberCard(rememberCard: boolean): void {
    this.cardId = undefined;
    this.emit(this.state.copyWith({ rememberCard }));
  }

  setShowValidationError(showValidationError: boolean): void {
    this.emit(this.state.copyWith({ showValidationError }));
  }

  /** See `PaymentMethodsController.getSelectedPaymentMethod`. */
  async getPaymentMethodSelection(): Promise<PaymentMethodDetails> {
    if (this.options.cardCovered.finalCost === 0) return PaymentMethodDetails.wallet;
    const { selectedPaymentMethod } = this.state;
    if (!selectedPaymentMethod.equals(PaymentMethodDetails.newCard)) return selectedPaymentMethod;
    if (!this.validateBeforePay()) return PaymentMethodDetails.card();
    this.cardId ??= this.registerCard();
    return PaymentMethodDetails.card(await this.cardId);
  }

  /** A form that comes back shows at once what is still wrong, if the last attempt has found anything. */
  get remainingCardErrors(): CardErrors {
    const wasWrong = Object.values(this.state.cardErrors).some(Boolean);
    return wasWrong ? this.findCardErrors() : {};
  }

  /** Finds all that is wrong with the new card at once. */
  private findCardErrors(): CardErrors {
    const { cardNumber, cvx, expirationDate } = this.cardToSubmit;
    return {
      cardNumber: CardValidator.validate(cardNumber)?.message,
      cvx: CvvValidator.validate(cvx)?.message,
      expirationDate: ExpirationDateValidator.validate(expirationDate)?.message,
    };
  }

  private validateBeforePay(): boolean {
    const cardErrors = this.findCardErrors();
    this.emit(this.state.copyWith({ cardErrors: {} })); // The same errors are told once more.
    this.emit(this.state.copyWith({ cardErrors }));
    return Object.values(cardErrors).every((error) => error === undefined);
  }

  private async registerCard(): Promise<string | undefined> {
    const { repository, cardToSubmit } = this; // The card is taken as it is now, whatever is typed meanwhile.
    try {
      const clientId = await this.options.clientId();
      return await registerCard(repository, cardToSubmit, clientId, this.state.rememberCard);
    } catch (error) {
      if (!isExpected(error)) this.reportError(error);
      this.cardId = undefined;
      this.emit(this.state.copyWith({ errorMessage: messageOf(error) }));
      return undefined;
    }
  }
}
