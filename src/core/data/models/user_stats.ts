import { custom, int, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

export class UserReviewsSummary extends record({
  /** The average as a decimal text. */
  rating: custom((average) =>
    typeof average === "number" ? String(average) : text().kind.read(average),
  ).opt(),
  count: int().opt(),
  url: text().opt(),
}) {
  static readonly empty = new UserReviewsSummary({ rating: "", count: 0, url: "" });
}

export class UserStats extends record(
  {
    reviews: of(() => UserReviewsSummary).or(() => UserReviewsSummary.empty),
    followeeCount: int().or(0),
    followerCount: int().or(0),
  },
  { equality: "identity" },
) {}
