import { bool, dateTime, int, list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { Category } from "./category";
import { Paginator } from "./paginator";
import { PriceDetails } from "./price_details";
import { readableOnes } from "./readable";
import { User } from "./user";

export class TimelineImage extends record({ m: text(), l: text(), xl: text() }) {}

/** A listing on the card of a followed seller. */
export class TimelineListing extends record(
  {
    id: text(),
    title: text(),
    priceDetails: of(() => PriceDetails),
    images: list(of(() => TimelineImage)),
    isFavorite: bool(),
    boosted: bool(),
    seller: of(() => User),
  },
  { equality: ["isFavorite"] },
) {
  get imageMedium(): string | undefined {
    return this.images[0]?.m;
  }

  get imageLarge(): string | undefined {
    return this.images[0]?.l;
  }
}

export class TimelineData extends record(
  {
    seller: of(() => User).key("user"),
    category: of(() => Category),
    ads: readableOnes(() => TimelineListing),
    /** There can be more than `ads` shows. */
    adsCount: int(),
    date: dateTime(),
  },
  { equality: ["seller", "ads"] },
) {
  get id(): string {
    return `${this.seller.id} ${this.category.id} ${this.date.getTime()}`;
  }
}

export class TimelineDataResults extends record(
  { items: readableOnes(() => TimelineData), paginator: of(() => Paginator) },
  { equality: "identity" },
) {}
