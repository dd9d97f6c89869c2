import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";

export interface ReviewsPages {
  "/review_request": { reviewRequestId: string };
  "/user_reviews": { sellerId: string };
}

export const reviewsPages: PagesOf<ReviewsPages> = {
  "/review_request": {
    address: "/review_request/:reviewRequestId",
    for: "confirmed",
    page: pageOnDemand(() => import("./review_request/review_request_page"), "ReviewRequestPage"),
    needs: ["reviewRequestId"],
  },
  "/user_reviews": {
    address: "/user_reviews/:sellerId",
    page: pageOnDemand(() => import("./user_reviews/user_reviews_page"), "UserReviewsPage"),
    needs: ["sellerId"],
  },
};
