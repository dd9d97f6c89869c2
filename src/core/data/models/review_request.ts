import { asJson } from "@/packages/record/field";
import { bool, int, list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { OrderLite } from "./order_lite";
import { Paginator } from "./paginator";
import { readableOnes } from "./readable";
import { ReviewDetails } from "./reviews";
import { User } from "./user";

/** What a review is about. */
export class ReviewSubject extends record({ order: of(() => OrderLite).opt() }) {
  /** Orders come without a type; anything else has one. */
  static override fromJson<T>(this: new (given: never) => T, subject: unknown): T {
    const isOrder = (asJson(subject).type ?? undefined) === undefined;
    return super.fromJson({ order: isOrder ? subject : undefined }) as T;
  }
}

export class ReviewRequest extends record({
  id: text(),
  url: text(),
  subject: of(() => ReviewSubject),
  /** Set while one of the two can still write. */
  isPending: bool(),
  otherUser: of(() => User),
  currentUserReview: of(() => ReviewDetails).opt(),
  otherUserReview: of(() => ReviewDetails).opt(),
}) {}

export class ReviewRequests extends record({
  reviewRequests: readableOnes(() => ReviewRequest),
  paginator: of(() => Paginator),
}) {}

/** A review that is being written. */
export class ReviewRequestFormData extends record({
  userReviewRequestId: text().key("user_review_request"),
  rating: int().or(0),
  /** The values of the ticked points. */
  positiveReviewOptions: list(text()).key("positive_options").or<readonly string[]>([]),
  negativeReviewOptions: list(text()).key("negative_options").or<readonly string[]>([]),
}) {
  isPositiveReviewSelected(value: string): boolean {
    return this.positiveReviewOptions.includes(value);
  }

  isNegativeReviewSelected(value: string): boolean {
    return this.negativeReviewOptions.includes(value);
  }
}
