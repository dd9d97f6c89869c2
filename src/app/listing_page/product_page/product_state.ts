import { ProductNavigationData } from "@/app/listings/product_navigation_data";
import type { AdImpressions } from "@/core/data/models/ad_impressions";
import type { SellerOtherAds, SimilarAds } from "@/core/data/models/listing_strips";
import type { Product } from "@/core/data/models/product";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export abstract class ProductState extends Value {
  readonly product?: Product;
  /** Why the listing couldn't be had, or had anew. */
  readonly exception?: ApiResponseException;
  /** What the page can show of the listing where more than its id is known. */
  abstract readonly preview?: ProductNavigationData;

  get isPublished(): boolean {
    return this.product?.statusDetails?.status === "published";
  }

  get isHidden(): boolean {
    return this.product?.statusDetails?.status === "hidden";
  }

  get isIncorrectCategory(): boolean {
    const { status, reason } = this.product?.statusDetails ?? {};
    return status === "paused" && reason === "incorrect_category";
  }
}

/** Nothing is known yet but which listing it is. */
export class ProductLoadingWithId extends ProductState {
  readonly preview = undefined;

  constructor(readonly id: string) {
    super();
  }
}

/** The page shows already what its opener knew. */
export class ProductLoading extends ProductState {
  constructor(readonly preview: ProductNavigationData) {
    super();
  }
}

export class ProductLoaded extends ProductState {
  static override readonly toldOnce: News<ProductLoaded> = ["exception"];

  readonly sellerOtherProducts?: SellerOtherAds;
  readonly similarProducts?: SimilarAds;
  /** Only the owner gets to see these. */
  readonly adImpressions?: AdImpressions;
  /** The listing was created just now. */
  readonly shouldShowConfetti: boolean = false;
  /** The other and the similar listings may be asked for. */
  readonly shouldFetchOtherAndSimilarAds: boolean = true;
  readonly isFetchingOtherAds: boolean = false;
  readonly hasFetchFailed: boolean = false;

  constructor(
    override readonly product: Product,
    readonly isEditable: boolean,
    readonly placeholderImageUrl?: string,
  ) {
    super();
  }

  get preview(): ProductNavigationData {
    const { product, placeholderImageUrl } = this;
    const preview = ProductNavigationData.fromProduct(product);
    return new ProductNavigationData({ ...preview, placeholderImageUrl });
  }

  get hasSellerOtherProducts(): boolean {
    return this.countOtherProducts > 0;
  }

  get hasSimilarProducts(): boolean {
    return (this.similarProducts?.listings.length ?? 0) > 0;
  }

  get hasMoreThanOneProds(): boolean {
    return this.countOtherProducts > 1;
  }

  private get countOtherProducts(): number {
    return this.sellerOtherProducts?.listings.length ?? 0;
  }
}

/** There is nothing to show, or no longer: the page closes, or gives way to that of a sold listing. */
export class UnavailableProduct extends ProductState {
  constructor(
    override readonly exception: ApiResponseException,
    readonly preview?: ProductNavigationData,
  ) {
    super();
  }
}
