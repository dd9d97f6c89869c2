import type { TokenImageDTO } from "@/core/data/media/token_image_dto";
import { Image } from "@/core/data/models/image";
import type { ItemBundle } from "@/core/data/models/item_bundle";
import type { Listing } from "@/core/data/models/listing";
import type { ListingStatus } from "@/core/data/models/listing_status";
import { transformFormattedDoubleToDouble } from "@/core/data/models/number_formats";
import { PriceDetails, type PriceType } from "@/core/data/models/price_details";
import type { Product } from "@/core/data/models/product";
import type { TimelineListing } from "@/core/data/models/timeline";
import type { Word } from "@/packages/record/word";

interface Fields {
  readonly id: string;
  readonly title?: string;
  /** As far as the caller knows it; "Pending" is what the app itself says of a listing just sent in. */
  readonly status?: Word<ListingStatus> | "Pending";
  readonly isJustCreated?: boolean;
  readonly images?: readonly Image[];
  readonly priceDetails?: PriceDetails;
  /** The picture that the tapped card showed: it is at hand already. */
  readonly placeholderImageUrl?: string;
}

interface SellProductPreview {
  readonly id: string;
  readonly title?: string;
  /** As the seller typed it: "1.234,50". */
  readonly price?: string;
  readonly transactionType?: Pick<PriceType, "allowAmount">;
  readonly images: readonly Pick<TokenImageDTO, "url">[];
}

/** With more than the id, the listing's page shows that much at once. */
export class ProductNavigationData implements Fields {
  readonly id: string;
  readonly title?: string;
  readonly status?: Fields["status"];
  readonly isJustCreated: boolean;
  readonly images?: readonly Image[];
  readonly priceDetails?: PriceDetails;
  readonly placeholderImageUrl?: string;

  constructor({ isJustCreated = false, ...fields }: Fields) {
    this.id = fields.id;
    this.title = fields.title;
    this.status = fields.status;
    this.isJustCreated = isJustCreated;
    this.images = fields.images;
    this.priceDetails = fields.priceDetails;
    this.placeholderImageUrl = fields.placeholderImageUrl;
  }

  static fromListing({ id, title, priceDetails, image }: Listing): ProductNavigationData {
    return new ProductNavigationData({
      id,
      title,
      priceDetails,
      images: [Image.inOneSize(image)],
    });
  }

  static fromTimelineListing(
    { id, title, priceDetails, images: [first] }: TimelineListing,
    placeholderImageUrl?: string,
  ): ProductNavigationData {
    const { m, xl } = first ?? {};
    return new ProductNavigationData({
      id,
      title,
      priceDetails,
      images: m && xl ? [new Image({ s: m, m, l: xl, xl })] : [],
      placeholderImageUrl,
    });
  }

  /** The listing that stands for a bundle. */
  static fromSAB({ featuredItem, title, image }: ItemBundle): ProductNavigationData {
    return new ProductNavigationData({
      id: featuredItem.id,
      title,
      images: [Image.inOneSize(image)],
      priceDetails: PriceDetails.empty,
    });
  }

  static fromProduct({ id, title, images, priceDetails }: Product): ProductNavigationData {
    return new ProductNavigationData({
      id,
      title,
      images,
      priceDetails: priceDetails ?? PriceDetails.empty,
    });
  }

  /** The listing that was just put up or changed, while the server has no more of it yet. */
  static fromSellProduct(
    { id, title, price, transactionType: priceType, images: [first] }: SellProductPreview,
    { isJustCreated = false, status }: Pick<Fields, "isJustCreated" | "status"> = {},
  ): ProductNavigationData {
    const { type } = PriceDetails.empty;
    const hasAmount = price !== undefined && priceType?.allowAmount !== false;
    const amount = hasAmount ? transformFormattedDoubleToDouble(price) : undefined;
    return new ProductNavigationData({
      id,
      title,
      status,
      isJustCreated,
      images: first?.url ? [Image.inOneSize(first.url)] : [],
      priceDetails: new PriceDetails({ amount, type }),
    });
  }

  static fromBoosted(listing: Listing): ProductNavigationData {
    return new ProductNavigationData({
      ...ProductNavigationData.fromListing(listing),
      status: listing.status,
    });
  }

  static fromBundleListing({
    id,
    title,
    image,
  }: Pick<Listing, "id" | "title" | "image">): ProductNavigationData {
    return new ProductNavigationData({
      id,
      title,
      images: [Image.inOneSize(image)],
      priceDetails: PriceDetails.empty,
    });
  }
}
