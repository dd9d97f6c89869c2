import { RequestBloc } from "@/core/containers/request_bloc";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";

export class GetCategoryFeaturedAds {
  constructor(readonly categoryId: string) {}
}

export abstract class CategoryFeaturedAdsState extends Value {}
export class NoCategorySelected extends CategoryFeaturedAdsState {}
export class CategoryFeaturedAdsLoading extends CategoryFeaturedAdsState {}
export class CategoryFeaturedAdsLoaded extends CategoryFeaturedAdsState {
  constructor(readonly images: readonly string[]) {
    super();
  }
}

/** They let sellers see what the category is for. */
export class CategoryFeaturedAdsBloc extends RequestBloc<
  GetCategoryFeaturedAds,
  CategoryFeaturedAdsState
> {
  constructor(repository: Pick<Repository, "getCategoryFeaturedListings"> = locate("repository")) {
    super(new NoCategorySelected());
    this.loads(
      GetCategoryFeaturedAds,
      ({ categoryId }) => repository.getCategoryFeaturedListings(categoryId),
      {
        during: () => new CategoryFeaturedAdsLoading(),
        done: ({ listings }) => new CategoryFeaturedAdsLoaded(listings.map(({ image }) => image)),
        // The category is as good without them.
        failed: () => new CategoryFeaturedAdsLoaded([]),
      },
    );
  }
}
