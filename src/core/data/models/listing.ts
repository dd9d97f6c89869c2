import { bool, int, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { word } from "@/packages/record/word";
import type { ListingStatus } from "./listing_status";
import { PriceDetails } from "./price_details";
import { readableOnes } from "./readable";
import { BaseUser } from "./user";

export class Listing extends record({
  id: text(),
  title: text(),
  description: text().key("description", "title"),
  priceDetails: of(() => PriceDetails),
  image: text(),
  status: word<ListingStatus>().opt(),
  isBoosted: bool().key("boosted").or(false),
  isFavorite: bool().or(false),
  seller: of(() => BaseUser).opt(),
  favoritesCount: int().opt(),
}) {
  /** Stands for a listing of which nothing else is known yet. */
  static withOnlyId(id: string): Listing {
    const { empty } = PriceDetails;
    return new Listing({ id, title: "", description: "", image: "", priceDetails: empty });
  }
}

/** The listings of an answer, under whichever name it has them. */
export const listings = () => readableOnes(() => Listing).key("items", "recent_ads");
