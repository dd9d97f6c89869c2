import { path } from "@/packages/zarnel_api/path";
import {
  ReviewRequest,
  type ReviewRequestFormData,
  ReviewRequests,
} from "../models/review_request";
import { ReviewOptions, Reviews } from "../models/reviews";
import type { ApiParts } from "./api_parts";
import { nothing, recordAt, whole } from "./read";

export const reviewsApi = ({ client }: ApiParts) => ({
  getAllReviewRequests: ({ page = 1 } = {}) =>
    client.get("/me/review-requests", { query: { page, limit: 36 } }).then(whole(ReviewRequests)),

  getReviewRequest: (reviewRequestId: string) =>
    client
      .get(path`/me/review-requests/${reviewRequestId}`)
      .then(recordAt("review_request", ReviewRequest)),

  /** Gives the points to tick. */
  getReviewRequestForm: (reviewRequestId: string) =>
    client
      .get("/me/reviews/create", { query: { user_review_request: reviewRequestId } })
      .then(recordAt("review_options", ReviewOptions)),

  submitReviewRequestForm: (form: ReviewRequestFormData) =>
    client.post("/me/reviews", { body: form }).then(nothing),

  getUserReviews: (userId: string, { page = 1 } = {}) =>
    client.get(path`/users/${userId}/reviews`, { query: { page } }).then(whole(Reviews)),
});
