import type { ReviewRequest } from "@/core/data/models/review_request";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { PagedBloc } from "../paged/paged_bloc";

export abstract class ReviewRequestsEvent {}
export class ReviewRequestsFetched extends ReviewRequestsEvent {}
export class ReviewRequestsNextPageFetched extends ReviewRequestsEvent {}

export class ReviewRequestsBloc extends PagedBloc<ReviewRequestsEvent, ReviewRequest> {
  constructor(repository: Pick<Repository, "getAllReviewRequests"> = locate("repository")) {
    super(ReviewRequestsFetched, ReviewRequestsNextPageFetched, async (page) => {
      const { reviewRequests: items, paginator } = await repository.getAllReviewRequests({ page });
      return { items, paginator };
    });
  }
}
