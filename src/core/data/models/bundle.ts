import { formatLocalDateTime } from "@/packages/record/date_time";
import { custom, dateTime, list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import type { Listing } from "./listing";
import { PriceDetails } from "./price_details";

export class BundleListing extends record({
  id: text(),
  title: text(),
  image: text(),
  priceDetails: of(() => PriceDetails).or(() => PriceDetails.empty.copyWith({ amount: 0 })),
}) {
  static fromListing({ id, title, image, priceDetails }: Listing): BundleListing {
    return new BundleListing({ id, title, image, priceDetails });
  }
}

const longestLifeInHours = 12;

/** Several listings of one seller that a buyer collects on the phone to make one offer for them. */
export class Bundle extends record({
  creationDate: custom(dateTime().kind.read, formatLocalDateTime),
  bundles: list(of(() => BundleListing)),
}) {
  /** Whole hours count, so a bundle lives for almost thirteen. */
  get hasExpired(): boolean {
    const hours = Math.trunc((Date.now() - this.creationDate.getTime()) / 3_600_000);
    return hours > longestLifeInHours;
  }
}

export class BundleDetails extends record(
  { ads: list(of(() => BundleListing)) },
  { equality: "identity", checked: { id: text() } },
) {}
