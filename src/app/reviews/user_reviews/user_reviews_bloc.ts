import { type PagedList, Paging } from "@/core/containers/paging";
import type { Paginator } from "@/core/data/models/paginator";
import type { ReviewDetails, Reviews } from "@/core/data/models/reviews";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Bloc } from "@/packages/bloc/bloc";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class UserReviewsEvent extends Value {}
export class FetchInitialUserReviewsEvent extends UserReviewsEvent {}
export class FetchNextUserReviewsEvent extends UserReviewsEvent {}

interface ListedReview {
  readonly id: string;
  readonly review: ReviewDetails;
}

export class UserReviewsState extends Value {
  /** What all reviews come to. It came with the first page of them. */
  readonly overview?: Reviews;
  /** The reviews of all pages so far. */
  readonly reviewsData: readonly ListedReview[] = [];
  readonly hasReachedMax: boolean = false;
  /** Why the last load failed. */
  readonly error?: ApiResponseException;
}

interface ReviewsPage {
  readonly items: readonly ListedReview[];
  readonly paginator: Paginator;
}

export class UserReviewsBloc extends Bloc<UserReviewsEvent, UserReviewsState> {
  private overview?: Reviews;

  constructor(
    private readonly sellerId: string,
    private readonly repository: Pick<Repository, "getUserReviews"> = locate("repository"),
  ) {
    super(new UserReviewsState());
    const pages = new Paging<ReviewsPage>(
      this,
      (page) => this.load(page),
      (list) => this.emit(this.stateOf(list)),
    );
    this.on(FetchInitialUserReviewsEvent, () => pages.refresh());
    this.on(FetchNextUserReviewsEvent, () => pages.next());
    this.add(new FetchInitialUserReviewsEvent());
  }

  private async load(page = 1): Promise<ReviewsPage> {
    const answer = await this.repository.getUserReviews(this.sellerId, { page });
    const { reviews, paginator } = answer;
    if (!paginator) throw new Error("Only a part of the reviews came");
    if (page === 1) this.overview = answer;
    const items = reviews.map((review, place) => ({ id: `${page} ${place}`, review }));
    return { items, paginator };
  }

  private stateOf({ items, hasReachedMax, error }: PagedList<ReviewsPage>): UserReviewsState {
    const { overview } = this;
    return new UserReviewsState().copyWith({ overview, reviewsData: items, hasReachedMax, error });
  }
}
