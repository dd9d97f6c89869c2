import { RequestCubit } from "@/core/containers/request_cubit";
import { type ReviewRequest, ReviewRequestFormData } from "@/core/data/models/review_request";
import { ReviewOptions } from "@/core/data/models/reviews";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { Update } from "@/packages/record/record";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { ApiFailure } from "@/packages/zarnel_api/api_failure";

const mostPoints = 5;

export class TransactionReviewRequestFormState extends Value {
  static override readonly toldOnce: News<TransactionReviewRequestFormState> = ["error"];

  readonly reviewRequest?: ReviewRequest;
  /** The request couldn't be had, at first or after the review was sent. */
  readonly loadFailure?: ApiFailure;
  readonly reviewOptions: ReviewOptions = new ReviewOptions({});
  readonly isSubmitting: boolean = false;
  /** Nobody writes a second review, even when the first can't be shown. */
  readonly isSubmitted: boolean = false;
  /** Why the last attempt failed, or the search for the points. */
  readonly error?: ApiResponseException;

  constructor(readonly reviewForm: ReviewRequestFormData) {
    super();
  }

  get maxPositiveReviewsSelected(): number {
    return Math.min(mostPoints, this.reviewOptions.positive.length);
  }

  get maxNegativeReviewsSelected(): number {
    return Math.min(mostPoints, this.reviewOptions.negative.length);
  }

  get canSubmitReview(): boolean {
    return this.reviewForm.rating >= 1;
  }

  /** What is shown is from before the review. */
  get isOutdated(): boolean {
    return this.isSubmitted && this.reviewRequest?.currentUserReview === undefined;
  }
}

type ReviewRequests = Pick<
  Repository,
  "getReviewRequest" | "getReviewRequestForm" | "submitReviewRequestForm"
>;

export class TransactionReviewRequestFormCubit extends RequestCubit<TransactionReviewRequestFormState> {
  private readonly reviewRequestFetched = this.loads(
    () => this.repository.getReviewRequest(this.reviewRequestId),
    {
      during: () => this.state.copyWith({ loadFailure: undefined }),
      done: (reviewRequest) => this.state.copyWith({ reviewRequest }),
      failed: ({ failure: loadFailure }) => this.state.copyWith({ loadFailure }),
    },
  );

  private readonly reviewRequestFormFetched = this.loads(
    () => this.repository.getReviewRequestForm(this.reviewRequestId),
    {
      done: (reviewOptions) => this.state.copyWith({ reviewOptions }),
      failed: (error) => this.state.copyWith({ error }),
    },
  );

  private readonly send = this.sends(
    () => this.repository.submitReviewRequestForm(this.state.reviewForm),
    {
      during: () => this.state.copyWith({ isSubmitting: true }),
      done: () => this.state.copyWith({ isSubmitting: false, isSubmitted: true }),
      failed: (error) => this.state.copyWith({ isSubmitting: false, error }),
    },
  );

  constructor(
    private readonly reviewRequestId: string,
    private readonly repository: ReviewRequests = locate("repository"),
  ) {
    const form = new ReviewRequestFormData({ userReviewRequestId: reviewRequestId });
    super(new TransactionReviewRequestFormState(form));
    void this.reviewRequestFetched();
    void this.reviewRequestFormFetched();
  }

  /** After a failure the request may have the review all the same, when only the answer was lost. */
  submitReviewRequestForm = async (): Promise<void> => {
    await this.send();
    await this.reviewRequestFetched();
  };

  /** Asks again for what is missing. */
  retry = async (): Promise<void> => {
    const { isSubmitted, reviewOptions } = this.state;
    const hasPoints = reviewOptions.positive.length + reviewOptions.negative.length > 0;
    if (!hasPoints && !isSubmitted) void this.reviewRequestFormFetched();
    await this.reviewRequestFetched();
  };

  ratingUpdated(rating: number): void {
    this.change({ rating: Math.trunc(rating) });
  }

  positiveReviewsUpdated(positiveReviewOptions: readonly string[]): void {
    this.change({ positiveReviewOptions });
  }

  negativeReviewsUpdated(negativeReviewOptions: readonly string[]): void {
    this.change({ negativeReviewOptions });
  }

  private readonly change: Update<typeof ReviewRequestFormData> = (changes) =>
    this.emit(this.state.copyWith({ reviewForm: this.state.reviewForm.copyWith(changes) }));
}
