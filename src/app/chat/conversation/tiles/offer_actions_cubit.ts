import { RequestCubit } from "@/core/containers/request_cubit";
import { MoneyAmount } from "@/core/data/models/money_amount";
import { typedAmount } from "@/core/data/models/number_formats";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { ConversationBloc } from "../conversation_bloc";
import { ConversationInitialized, OfferAnswered } from "../conversation_event";

export type BidActionStatus =
  "none" | "acceptInProgress" | "counterOfferInProgress" | "rejectInProgress" | "cancelInProgress";

export class OfferActionsState extends Value {
  static override readonly toldOnce: News<OfferActionsState> = ["onBidAcceptedSuccess", "error"];

  readonly offerStatus: BidActionStatus = "none";
  readonly onBidAcceptedSuccess?: boolean;
  /** The counter-offer as far as it was typed. */
  readonly bidAmount: MoneyAmount = MoneyAmount.zero;
  readonly error?: ApiResponseException;
}

type Offers = Pick<Repository, "acceptBid" | "rejectBid" | "cancelBid" | "counterofferBid">;

/** Answers or withdraws one offer, doing one thing at a time. */
export class OfferActionsCubit extends RequestCubit<OfferActionsState> {
  private readonly act = this.sends(
    async (_: BidActionStatus, request: () => Promise<void>) => {
      try {
        await request();
        this.conversation.add(new OfferAnswered(this.offerId));
      } catch (error) {
        // The other one may have been quicker, or only the answer was lost.
        this.conversation.add(new ConversationInitialized());
        throw error;
      }
    },
    {
      during: (offerStatus) => this.state.copyWith({ offerStatus }),
      done: (_, action) =>
        this.state.copyWith({
          offerStatus: "none" as const,
          onBidAcceptedSuccess: action === "acceptInProgress",
        }),
      failed: (error) => this.state.copyWith({ offerStatus: "none" as const, error }),
    },
  );

  constructor(
    private readonly offerId: string,
    private readonly conversation: ConversationBloc,
    private readonly repository: Offers = locate("repository"),
  ) {
    super(new OfferActionsState());
  }

  acceptBid = () => this.act("acceptInProgress", () => this.repository.acceptBid(this.offerId));
  rejectBid = () => this.act("rejectInProgress", () => this.repository.rejectBid(this.offerId));
  cancelBid = () => this.act("cancelInProgress", () => this.repository.cancelBid(this.offerId));
  counterOfferBid = () =>
    this.act("counterOfferInProgress", () =>
      this.repository.counterofferBid(this.offerId, this.state.bidAmount),
    );

  /** The text is that of the field: "1.234,50". */
  updateBidAmount(text: string): void {
    const bidAmount = typedAmount(text) ?? MoneyAmount.zero;
    this.emit(this.state.copyWith({ bidAmount }));
  }
}
