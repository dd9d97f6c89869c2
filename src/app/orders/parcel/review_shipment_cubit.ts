import { sendsOnce } from "@/app/common/escrow/sends_once";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Order } from "@/core/data/models/order";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { OrderBloc } from "../order_bloc";
import { RefreshOrder } from "../order_event";

export class ReviewShipmentState extends Value {
  readonly step: "review_step_first" | "review_step_reject" = "review_step_first";
  /** Has read what follows from the decision. */
  readonly isConfirmed: boolean = false;
  /** As it was typed. */
  readonly rejectExplanation: string = "";
  readonly isSubmitting: boolean = false;
  readonly approvalSubmitted: boolean = false;
  readonly rejectionSubmitted: boolean = false;
  readonly error?: ApiResponseException;
}

type Decisions = Pick<Repository, "postShipmentApproval" | "postShipmentRejection" | "fetchOrder">;

/** Whoever got a parcel keeps what is in it, or doesn't. */
export class ReviewShipmentCubit extends RequestCubit<ReviewShipmentState> {
  private readonly once = sendsOnce(() => this.repository.fetchOrder(this.order.orderId));

  private readonly decide = this.sends(
    (isApproved: boolean) => {
      const { orderId } = this.order;
      const direction = { isReturn: this.isReturn };
      const { rejectExplanation } = this.state;
      const answering = this.once(
        (order) => this.isTaken(order, isApproved),
        () =>
          isApproved
            ? this.repository.postShipmentApproval(orderId, direction)
            : this.repository.postShipmentRejection(orderId, rejectExplanation, direction),
      );
      // After a failure too: the decision may have been taken all the same.
      return answering.finally(() => this.order.add(new RefreshOrder()));
    },
    {
      during: () => this.state.copyWith({ isSubmitting: true, error: undefined }),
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
    private readonly order: OrderBloc,
    /** The seller has the thing back. */
    private readonly isReturn: boolean,
    private readonly repository: Decisions = locate("repository"),
  ) {
    super(new ReviewShipmentState());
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
