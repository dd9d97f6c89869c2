/*
 * Describes the stages of a sold listing's page: loading, loaded and unavailable. All of them
 * carry a soldProduct, so the view can draw a title and photos without asking for the stage, while
 * the lists of other listings exist only once it is loaded.
 */
import type { SellerOtherAds, SimilarAds } from "@/core/data/models/listing_strips";
import type { SoldProduct } from "@/core/data/models/sold_product";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { OtherAds } from "../parts/other_ads";

export abstract class SoldProductState extends Value {
  /** Why the listing couldn't be had, or had anew. */
  readonly exception?: ApiResponseException;

  constructor(readonly soldProduct: SoldProduct) {
    super();
  }
}

/** Nothing is known but what the tapped card told. */
export class SoldProductLoading extends SoldProductState {}

export class SoldProductLoaded extends SoldProductState implements OtherAds {
  static override readonly toldOnce: News<SoldProductLoaded> = ["exception"];

  readonly sellerOtherProducts?: SellerOtherAds;
  readonly similarProducts?: SimilarAds;
  /**
   * Starts as true because the lists are requested as soon as the listing arrives.
   */
  readonly isFetchingOtherAds: boolean = true;
  readonly hasFetchFailed: boolean = false;

  /**
   * False both for an empty list and for one that hasn't arrived; whoever needs the difference
   * must look at the list itself.
   */
  get hasSellerOtherProducts(): boolean {
    return (this.sellerOtherProducts?.listings.length ?? 0) > 0;
  }

  get hasSimilarProducts(): boolean {
    return (this.similarProducts?.listings.length ?? 0) > 0;
  }
}

/** There is nothing to show: the page closes. */
export class UnavailableProduct extends SoldProductState {
  /**
   * Narrows the optional exception to a required one, so this state can't be made without a
   * reason.
   */
  constructor(
    soldProduct: SoldProduct,
    override readonly exception: ApiResponseException,
  ) {
    super(soldProduct);
  }
}
