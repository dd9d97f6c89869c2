import type { PagesOf } from "@/app/routing/page_row";

export interface ReviewsPages {
  "/review_request": { reviewRequestId: string };
  "/user_reviews": { sellerId: string };
}

export const reviewsPages: PagesOf<ReviewsPages> = {
  "/review_request": { address: "/review_request/:reviewRequestId", needs: ["reviewRequestId"] },
  "/user_reviews": { address: "/user_reviews/:sellerId", needs: ["sellerId"] },
};
