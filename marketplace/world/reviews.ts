/*
 * Makes up reviews that fit a person's rating and review count, and takes in real ones on top. A
 * person's list is made when first asked for and then kept under the person's id, so later calls
 * see the same reviews. Adding one changes that list and then works out the person's count and
 * rating from it.
 */
import type { Text } from "../http/language.ts";
import type { Clock } from "./clock.ts";
import type { Person } from "./people.ts";

export interface Review {
  reviewer: { name: string };
  /** From 1 to 5 stars. */
  rating: number;
  /** The reviewer ticked these. */
  points: ReviewPoint[];
  category: Text;
  createdAt: Date;
}

export interface ReviewPoint {
  value: string;
  label: Text;
  isPositive: boolean;
}

// biome-ignore format: a table, a line each
export const reviewPoints: ReviewPoint[] = [
  { value: "friendly", isPositive: true, label: { en: "Friendly", el: "Φιλική συνεννόηση", bg: "Любезно отношение" } },
  { value: "quick_answers", isPositive: true, label: { en: "Quick answers", el: "Γρήγορες απαντήσεις", bg: "Бързи отговори" } },
  { value: "as_described", isPositive: true, label: { en: "As described", el: "Όπως στην περιγραφή", bg: "Според описанието" } },
  { value: "well_packed", isPositive: true, label: { en: "Well packed", el: "Καλή συσκευασία", bg: "Добре опаковано" } },
  { value: "on_time", isPositive: true, label: { en: "On time", el: "Συνέπεια στην ώρα", bg: "Навреме" } },
  { value: "unfriendly", isPositive: false, label: { en: "Unfriendly", el: "Αγενής συμπεριφορά", bg: "Нелюбезно отношение" } },
  { value: "slow_answers", isPositive: false, label: { en: "Slow answers", el: "Αργές απαντήσεις", bg: "Бавни отговори" } },
  { value: "not_as_described", isPositive: false, label: { en: "Not as described", el: "Διαφορετικό από την περιγραφή", bg: "Не отговаря на описанието" } },
  { value: "late", isPositive: false, label: { en: "Late", el: "Καθυστέρηση", bg: "Закъснение" } },
];

const reviewers = ["Άννα", "Γιώργος", "Δέσποινα", "Иван", "Мария", "Πέτρος", "Σοφία"];

const anything: Text = { en: "Home and garden", el: "Σπίτι και κήπος", bg: "Дом и градина" };

export class Reviews extends Map<string, Review[]> {
  constructor(private readonly clock: Clock) {
    super();
  }

  /**
   * The latest comes first. There are as many reviews, and on average as good ones, as the person is said to
   * have.
   */
  of({ id, rating, reviewCount }: Person): Review[] {
    // The kept list wins even if the person's rating or count was since set elsewhere.
    const known = this.get(id);
    if (known) return known;
    // A rating of 4.6 over 5 reviews makes 23 stars: each review gets 4, and the remaining 3 stars
    // raise the first three to 5.
    const stars = Math.round(rating * reviewCount);
    // Without the lower bound of 1, a person with no reviews would get NaN here.
    const better = stars % Math.max(1, reviewCount);
    const reviews = Array.from({ length: reviewCount }, (_, index): Review => {
      const given = Math.floor(stars / reviewCount) + (index < better ? 1 : 0);
      // Four stars or more draw on the good points, fewer on the bad ones. Taking every third
      // place, shifted by the index, varies them: a first review with 5 stars gets "friendly" and
      // "well_packed".
      return {
        reviewer: { name: reviewers[index % reviewers.length] ?? "" },
        rating: given,
        points: reviewPoints.filter(
          ({ isPositive }, place) => isPositive === given > 3 && (place + index) % 3 === 0,
        ),
        category: anything,
        createdAt: this.clock.ago({ days: 4 + index * 9 }),
      };
    });
    this.set(id, reviews);
    return reviews;
  }

  add(person: Person, review: Review) {
    // Has to come before the count and rating change, since a missing list is made from the old
    // ones.
    const reviews = this.of(person);
    reviews.unshift(review);
    person.reviewCount = reviews.length;
    // After 5, 5, 5, 4 and 4, a new 3 gives 26 / 6, about 4.33.
    person.rating = reviews.reduce((sum, { rating }) => sum + rating, 0) / reviews.length;
  }
}
