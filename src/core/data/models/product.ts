import { locate } from "@/core/locator";
import type { Field } from "@/packages/record/field";
import {
  bool,
  custom,
  dateTime,
  int,
  list,
  of,
  type Readable,
  text,
} from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { AdCosts } from "./ad_costs";
import { Category } from "./category";
import { Courier } from "./courier";
import { Image } from "./image";
import type { ItemBundle } from "./item_bundle";
import { ParcelDetails } from "./parcel";
import { Place } from "./place";
import { PriceDetails } from "./price_details";
import { ProductMetadata } from "./product_metadata";
import { readableOr } from "./readable";
import { StatusDetails } from "./status_details";
import { User } from "./user";

export class ProductStats extends record({ favorites: int().opt() }) {}

/** Only that there is an offer matters. */
export class UserOffer extends record({}, { equality: "identity" }) {}

export class ProductBids extends record({
  /** Set when the seller takes offers. */
  enabled: bool().opt(),
  offers: list(of(() => UserOffer)),
}) {}

/** Details that can't be read are left out. The listing opens all the same, even without any. */
function details<T>(type: () => Readable<T>): Field<readonly T[]> {
  const { read, write } = list(readableOr<T | undefined>(type, () => undefined)).kind;
  return custom((json) => read(json).filter((each) => each !== undefined), write);
}

/** A listing with everything that its own page shows. */
export class Product extends record(
  {
    id: text(),
    statusDetails: of(() => StatusDetails).opt(),
    title: text(),
    priceDetails: of(() => PriceDetails).opt(),
    orderCosts: of(() => AdCosts).opt(),
    images: details(() => Image),
    description: text(),
    metadata: details(() => ProductMetadata),
    publishedAt: dateTime().opt().lenient(),
    expiresAt: dateTime().opt().lenient(),
    shortlink: text().opt(),
    buyable: bool().key("buyable", "is_buyable").or(false),
    canMail: bool().or(false),
    isFavorite: bool(),
    stats: of(() => ProductStats)
      .opt()
      .lenient(),
    category: of(() => Category).opt(),
    seller: of(() => User).opt(),
    place: of(() => Place).opt(),
    bids: of(() => ProductBids).opt(),
    similarItemsUrl: text().opt(),
    sellerOtherItemsUrl: text().opt(),
    boosted: bool().or(false),
    hasActiveEscrowOrder: bool().or(false),
    impressionsUrl: text().opt(),
    eligibleForExtension: bool().or(false),
    parcelDetails: of(() => ParcelDetails)
      .opt()
      .lenient(),
    couriers: details(() => Courier).or([]),
    allowTranslation: bool(),
  },
  { equality: "identity" },
) {
  /** As much of a bundle's only listing as the bundle tells, until the listing itself is loaded. */
  static fromSAB(bundle: ItemBundle): Product {
    return new Product({
      id: bundle.featuredItem.id,
      title: bundle.title,
      description: bundle.title,
      images: [Image.inOneSize(bundle.image)],
      metadata: [],
      statusDetails: new StatusDetails({}),
      priceDetails: PriceDetails.empty,
      isFavorite: false,
      allowTranslation: false,
    });
  }

  get shareLink(): string {
    return `${locate("environment").baseurl}/l/${this.id}`;
  }

  get hasMetadata(): boolean {
    return this.metadata.length > 0;
  }

  get isMultipleShippingOptions(): boolean {
    return this.canMail && this.hasSeveralCouriers;
  }

  get isSingleDeliveryOption(): boolean {
    return this.canMail && !this.hasSeveralCouriers;
  }

  private get hasSeveralCouriers(): boolean {
    return (this.orderCosts?.couriersCosts.length ?? 0) > 1;
  }

  override toString(): string {
    return `Product(${this.id})`;
  }
}
