import { sendsOnce } from "@/app/common/escrow/sends_once";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { OrderBloc } from "../order_bloc";
import { RefreshOrder } from "../order_event";

export class DisputeMeetInPersonState extends Value {
  readonly isSubmitting: boolean = false;
  readonly rejectionSubmitted: boolean = false;
  /** As it was typed. */
  readonly rejectExplanation: string = "";
  readonly error?: ApiResponseException;

  get canSubmit(): boolean {
    return this.rejectExplanation.trim() !== "";
  }
}

type Disputes = Pick<Repository, "postMeetInPersonDispute" | "fetchOrder">;

/** One of the two says that something went wrong with a meeting. */
export class DisputeMeetInPersonCubit extends RequestCubit<DisputeMeetInPersonState> {
  private readonly once = sendsOnce(() => this.repository.fetchOrder(this.order.orderId));

  readonly submitRejection = this.sends(
    () => {
      const { orderId } = this.order;
      const { rejectExplanation } = this.state;
      const answering = this.once(
        ({ statusHistory }) => "shipment_disputed" in statusHistory,
        () => this.repository.postMeetInPersonDispute(orderId, rejectExplanation),
      );
      // After a failure too: the dispute may have been opened all the same.
      return answering.finally(() => this.order.add(new RefreshOrder()));
    },
    {
      during: () => this.state.copyWith({ isSubmitting: true, error: undefined }),
      done: () => this.state.copyWith({ isSubmitting: false, rejectionSubmitted: true }),
      failed: (error) => this.state.copyWith({ isSubmitting: false, error }),
    },
  );

  constructor(
    private readonly order: OrderBloc,
    private readonly repository: Disputes = locate("repository"),
  ) {
    super(new DisputeMeetInPersonState());
  }

  updateRejectExplanation(rejectExplanation: string): void {
    this.emit(this.state.copyWith({ rejectExplanation }));
  }
}
