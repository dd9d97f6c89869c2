import { locate } from "@/core/locator";
import { bool, dateTime, int, list, of, text } from "@/packages/record/kinds";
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

/** A listing with everything that its own page shows. */
export class Product extends record(
  {
    id: text(),
    statusDetails: of(() => StatusDetails).opt(),
    title: text(),
    priceDetails: of(() => PriceDetails).opt(),
    orderCosts: of(() => AdCosts).opt(),
    images: list(of(() => Image)),
    description: text(),
    metadata: list(of(() => ProductMetadata)),
    publishedAt: dateTime().opt().lenient(),
    expiresAt: dateTime().opt().lenient(),
    shortlink: text().opt(),
    buyable: bool().key("buyable", "is_buyable").or(false),
    canMail: bool().or(false),
    isFavorite: bool(),
    stats: of(() => ProductStats).opt(),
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
    parcelDetails: of(() => ParcelDetails).opt(),
    couriers: list(of(() => Courier)).or([]),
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
