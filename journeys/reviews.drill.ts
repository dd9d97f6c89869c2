import type { Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";

export const visits: Visit[] = [
  {
    page: "review",
    by: "maria@zarnel.test",
    at: `/review_request/${known.finishedOrder}`,
    steps: [
      { see: "See the order" },
      { tap: "4 out of 5 stars", see: "Write a review" },
      { tap: "Write a review", see: "You will see it here as soon as it is written." },
    ],
  },
  {
    page: "somebody's reviews",
    at: `/user_reviews/${known.maria}`,
    steps: [{ see: ["What people like", /ago$/] }, { scroll: true, see: /ago$/ }],
  },
];
