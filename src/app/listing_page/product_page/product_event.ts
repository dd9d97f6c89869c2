import type { Product } from "@/core/data/models/product";
import type { AdBoostedUpdate, FavoriteListingUpdate } from "@/core/data/repository/changes";
import { Value } from "@/packages/equality/value";

export abstract class ProductEvent extends Value {}

export class LoadProduct extends ProductEvent {
  constructor(
    readonly id: string,
    readonly placeholderImageUrl?: string,
  ) {
    super();
  }
}

export class ReLoadProduct extends ProductEvent {
  /** `complete` is called however the attempt ends. */
  constructor(readonly complete: () => void) {
    super();
  }
}

export class UpdateProduct extends ProductEvent {
  constructor(readonly product: Product) {
    super();
  }
}

export class ProductEditableChanged extends ProductEvent {
  constructor(readonly isEditable: boolean) {
    super();
  }
}

export class FetchOtherAndSimilarAds extends ProductEvent {
  constructor(readonly id: string) {
    super();
  }
}

export class UpdateFavorite extends ProductEvent {
  constructor(readonly update: FavoriteListingUpdate) {
    super();
  }
}

export class OnAdBoostChanged extends ProductEvent {
  constructor(readonly update: AdBoostedUpdate) {
    super();
  }
}
