import type { Order } from "@/core/data/models/order";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { OrderAnswerCubit } from "../order_answer_cubit";
import type { OrderBloc } from "../order_bloc";

export class ReviewShipmentState extends Value {
  static override readonly toldOnce: News<ReviewShipmentState> = [
    "approvalSubmitted",
    "rejectionSubmitted",
    "error",
  ];

  readonly step: "review_step_first" | "review_step_reject" = "review_step_first";
  /** Set once the person has read what follows from the decision. */
  readonly isConfirmed: boolean = false;
  /** The text as it was typed. */
  readonly rejectExplanation: string = "";
  readonly isSubmitting: boolean = false;
  readonly approvalSubmitted?: boolean;
  readonly rejectionSubmitted?: boolean;
  readonly error?: ApiResponseException;
}

type Decisions = Pick<Repository, "postShipmentApproval" | "postShipmentRejection" | "fetchOrder">;

export class ReviewShipmentCubit extends OrderAnswerCubit<ReviewShipmentState, Decisions> {
  private readonly decide = this.sends(
    (isApproved: boolean) => {
      const { orderId } = this.order;
      const direction = { isReturn: this.isReturn };
      const { rejectExplanation } = this.state;
      return this.answerOnce(
        (order) => this.isTaken(order, isApproved),
        () =>
          isApproved
            ? this.repository.postShipmentApproval(orderId, direction)
            : this.repository.postShipmentRejection(orderId, rejectExplanation, direction),
      );
    },
    {
      during: () => this.state.copyWith({ isSubmitting: true }),
      done: (_, isApproved) =>
        this.state.copyWith({
          isSubmitting: false,
          approvalSubmitted: isApproved,
          rejectionSubmitted: !isApproved,
        }),
      failed: (error) => this.state.copyWith({ isSubmitting: false, error }),
    },
  );

  constructor(
    order: OrderBloc,
    /** Set when the seller has the thing back. */
    private readonly isReturn: boolean,
    repository: Decisions = locate("repository"),
  ) {
    super(new ReviewShipmentState(), order, repository);
  }

  submitApproval = () => this.decide(true);
  submitRejection = () => this.decide(false);

  updateIsConfirmed(isConfirmed: boolean): void {
    this.emit(this.state.copyWith({ isConfirmed }));
  }

  updateRejectExplanation(rejectExplanation: string): void {
    this.emit(this.state.copyWith({ rejectExplanation }));
  }

  rejectClicked(): void {
    this.emit(this.state.copyWith({ step: "review_step_reject" }));
  }

  returnToFirstStep(): void {
    this.emit(this.state.copyWith({ step: "review_step_first" }));
  }

  private isTaken(order: Order, isApproved: boolean): boolean {
    if (this.isReturn) {
      return isApproved ? order.isReturnShipmentApproved : order.isReturnShipmentDisputed;
    }
    return isApproved ? order.isShipmentApproved : order.isShipmentApprovalRejected;
  }
}
