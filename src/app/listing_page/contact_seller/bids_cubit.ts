/*
 * Keeps what the offer sheet shows and sends: suggested prices are requested as soon as the cubit
 * is built, then the person picks an option or types a price, and submitBid sends whatever amount
 * follows from that. The choice and the typed price are stored apart, and the amount is worked out
 * from both on each read. A refusal with a reason lands in validationError, any other failure in
 * error.
 */
import { once } from "@/core/containers/once";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Conversation } from "@/core/data/models/conversation";
import type { Message } from "@/core/data/models/message";
import { BidBody } from "@/core/data/models/message_bodies";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { typedAmount } from "@/core/data/models/number_formats";
import type { BidOptions, SuggestedBids } from "@/core/data/models/suggested_bids";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import { type ApiResponseException, ValidationFailure } from "@/packages/zarnel_api/api_exception";
import { type Conversing, conversationAbout } from "./conversation_about";

export class BidsState extends Value {
  static override readonly toldOnce: News<BidsState> = ["error", "conversation"];

  readonly suggestedBids?: SuggestedBids;
  /**
   * Starts true, so the first state already counts as loading before the request in the
   * constructor reports anything.
   */
  readonly isInitiating: boolean = true;
  readonly loading: boolean = false;
  readonly error?: string;
  /** Why the marketplace refuses this offer; another one may do. */
  readonly validationError?: string;
  /** Known once the offer was made, which stands in it. */
  readonly conversation?: Conversation;
  readonly selectedBidOption: BidOptions = "none";
  readonly customBid: MoneyAmount = MoneyAmount.zero;

  /**
   * Zero means that there is no offer to send: nothing is chosen, or the chosen suggestion has no
   * price. The sheet disables its button while finalCost is 0.
   */
  get selectedAmount(): MoneyAmount {
    // Suggestions are told apart by position alone: the first is tenPercent, the second
    // twentyPercent. A list of one leaves twentyPercent undefined, which ends up as zero.
    const [first, second] = this.suggestedBids?.priceOptions ?? [];
    const amounts = {
      none: undefined,
      tenPercent: first?.amount,
      twentyPercent: second?.amount,
      custom: this.customBid,
    };
    return amounts[this.selectedBidOption] ?? MoneyAmount.zero;
  }
}

type Bids = Conversing & Pick<Repository, "fetchSuggestedBids" | "submitBid">;

export class BidsCubit extends RequestCubit<BidsState> {
  readonly fetchSuggestedBids = this.loads(() => this.repository.fetchSuggestedBids(this.itemIds), {
    during: () => this.state.copyWith({ isInitiating: true, validationError: undefined }),
    done: (suggestedBids) => this.state.copyWith({ isInitiating: false, suggestedBids }),
    // Only "form" is asked for here, since no amount has been sent yet that could be refused.
    failed: (error) => this.state.copyWith({ isInitiating: false, ...errorsOf(error, ["form"]) }),
  });

  /**
   * The first function makes the offer; the second looks for it in the conversation, for when the
   * answer to the first got lost.
   */
  private readonly offer = once(
    (amount: MoneyAmount) => this.repository.submitBid(amount, this.itemIds),
    async ({ finalCost }) => {
      // Both sides are compared as finalCost, so the message's amount goes through fromEuro first.
      // A cancelled offer of 20 doesn't count, so offering 20 again isn't mistaken for it.
      const isIt = ({ body }: Message) =>
        body instanceof BidBody &&
        (body.status === "pending" || body.status === "accepted") &&
        MoneyAmount.fromEuro(Number(body.amount)).finalCost === finalCost;
      const answer = await conversationAbout(this.itemIds, isIt, this.repository);
      return answer && { answer };
    },
  );

  readonly submitBid = this.sends(() => this.offer(this.state.selectedAmount), {
    during: () => this.state.copyWith({ loading: true, validationError: undefined }),
    done: (conversation) => this.state.copyWith({ loading: false, conversation }),
    failed: (error) =>
      this.state.copyWith({ loading: false, ...errorsOf(error, ["amount", "form"]) }),
  });

  constructor(
    private readonly itemIds: readonly string[],
    private readonly repository: Bids = locate("repository"),
  ) {
    super(new BidsState());
    // Has to follow super(): fetchSuggestedBids and the parameter properties it reads are set only
    // once super() has returned.
    void this.fetchSuggestedBids();
  }

  updateSuggestedBidOption(selectedBidOption: BidOptions): void {
    this.emit(this.state.copyWith({ selectedBidOption, validationError: undefined }));
  }

  /**
   * Text that can't be read as an amount becomes zero, so an earlier valid price is never sent in
   * its place.
   */
  updateCustomBidAmount(text: string): void {
    const customBid = typedAmount(text) ?? MoneyAmount.zero;
    this.emit(this.state.copyWith({ customBid, validationError: undefined }));
  }
}

/**
 * Takes the first non-empty message in the order of fields: with ["amount", "form"] and a message
 * only under form, that one is used, and getError if neither has any.
 */
function errorsOf(exception: ApiResponseException, fields: readonly string[]) {
  const { errors, getError } = exception.failure;
  // What is refused without a word may be tried again as it is.
  const isAboutOffer = exception instanceof ValidationFailure && exception.hasReason;
  if (!isAboutOffer) return { error: getError };
  return { validationError: fields.map((field) => errors[field]).find(Boolean) ?? getError };
}
