/*
 * Holds the text of a dispute after a meeting and sends it for the current order. Typing updates
 * the state, and submitting moves it through running to either submitted or failed. Sending goes
 * through answerOnce, with a check on the order that tells whether a dispute is already there, so
 * a retry after a lost answer needn't post again.
 */
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { OrderAnswerCubit } from "../order_answer_cubit";
import type { OrderBloc } from "../order_bloc";

export class DisputeMeetInPersonState extends Value {
  static override readonly toldOnce: News<DisputeMeetInPersonState> = [
    "rejectionSubmitted",
    "error",
  ];

  readonly isSubmitting: boolean = false;
  readonly rejectionSubmitted?: boolean;
  /** The text as it was typed. */
  readonly rejectExplanation: string = "";
  readonly error?: ApiResponseException;

  /**
   * Spaces and line breaks alone don't count as an explanation. The submit button goes by this;
   * submitRejection doesn't check it again, and sends the text untrimmed.
   */
  get canSubmit(): boolean {
    return this.rejectExplanation.trim() !== "";
  }
}

type Disputes = Pick<Repository, "postMeetInPersonDispute" | "fetchOrder">;

export class DisputeMeetInPersonCubit extends OrderAnswerCubit<DisputeMeetInPersonState, Disputes> {
  readonly submitRejection = this.sends(
    () => {
      const { orderId } = this.order;
      const { rejectExplanation } = this.state;
      return this.answerOnce(
        (order) => order.had("shipment_disputed"),
        () => this.repository.postMeetInPersonDispute(orderId, rejectExplanation),
      );
    },
    {
      during: () => this.state.copyWith({ isSubmitting: true }),
      done: () => this.state.copyWith({ isSubmitting: false, rejectionSubmitted: true }),
      // The explanation is left as it is, so the user can try again without retyping.
      failed: (error) => this.state.copyWith({ isSubmitting: false, error }),
    },
  );

  /**
   * The repository can be passed in, as the test does; otherwise it is looked up.
   */
  constructor(order: OrderBloc, repository: Disputes = locate("repository")) {
    super(new DisputeMeetInPersonState(), order, repository);
  }

  updateRejectExplanation(rejectExplanation: string): void {
    this.emit(this.state.copyWith({ rejectExplanation }));
  }
}
