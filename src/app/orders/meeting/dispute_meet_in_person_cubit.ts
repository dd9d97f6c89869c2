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

/** One of the two says that something went wrong with a meeting. */
export class DisputeMeetInPersonCubit extends RequestCubit<DisputeMeetInPersonState> {
  readonly submitRejection = this.sends(
    () => this.repository.postMeetInPersonDispute(this.order.orderId, this.state.rejectExplanation),
    {
      during: () => this.state.copyWith({ isSubmitting: true, error: undefined }),
      done: () => {
        this.order.add(new RefreshOrder());
        return this.state.copyWith({ isSubmitting: false, rejectionSubmitted: true });
      },
      failed: (error) => {
        // The order may have moved on, or only the answer was lost.
        this.order.add(new RefreshOrder());
        return this.state.copyWith({ isSubmitting: false, error });
      },
    },
  );

  constructor(
    private readonly order: OrderBloc,
    private readonly repository: Pick<Repository, "postMeetInPersonDispute"> = locate("repository"),
  ) {
    super(new DisputeMeetInPersonState());
  }

  updateRejectExplanation(rejectExplanation: string): void {
    this.emit(this.state.copyWith({ rejectExplanation }));
  }
}
