import type { ProductNavigationData } from "@/app/listings/product_navigation_data";
import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RequestBloc } from "@/core/containers/request_bloc";
import type { Product } from "@/core/data/models/product";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { concurrent, sequential } from "@/packages/bloc/transformers";
import type { Changes } from "@/packages/equality/changes";
import { ResourceNotFoundFailure } from "@/packages/zarnel_api/api_exception";
import { withFavorite } from "../parts/other_ads";
import {
  FetchOtherAndSimilarAds,
  LoadProduct,
  OnAdBoostChanged,
  ProductEditableChanged,
  type ProductEvent,
  ReLoadProduct,
  UpdateFavorite,
  UpdateProduct,
} from "./product_event";
import {
  ProductLoaded,
  ProductLoading,
  ProductLoadingWithId,
  type ProductState,
  UnavailableProduct,
} from "./product_state";

type Listings = Pick<
  Repository,
  | "getProduct"
  | "getSoldProduct"
  | "getAdImpressions"
  | "getSellerOtherProducts"
  | "getSimilarProducts"
  | "favoriteListingUpdates"
  | "userFollowedUpdates"
  | "adBoostedUpdates"
>;

/**
 * The page of one listing. Its requests run side by side, so each changes only its own part of the
 * state as it is by then.
 */
export class ProductBloc extends RequestBloc<ProductEvent, ProductState> {
  /** What was told since the reload was sent. Its answer may not know of it. */
  private readonly toldMeanwhile = { hearts: new Set<string>(), follows: new Set<string>() };

  constructor(
    private readonly authenticationBloc: Pick<AuthenticationBloc, "state" | "stream">,
    readonly opened: ProductNavigationData,
    private readonly repository: Listings = locate("repository"),
  ) {
    super(whileLoading(opened), sequential);
    this.sends(LoadProduct, ({ id }) => repository.getProduct(id), {
      during: () => whileLoading(this.state.preview ?? opened),
      done: (product, { placeholderImageUrl }) => this.loaded(product, placeholderImageUrl),
      failed: (exception) => new UnavailableProduct(exception, this.state.preview),
    });
    this.sends(ReLoadProduct, ({ complete }) => this.reload().finally(complete), {
      done: (product) => this.reloaded(product),
      failed: (exception) =>
        exception instanceof ResourceNotFoundFailure
          ? new UnavailableProduct(exception, this.state.preview)
          : this.with({ exception }),
    });
    this.on(UpdateProduct, ({ product }, emit) => emit(this.with({ product })));
    this.on(ProductEditableChanged, ({ isEditable }, emit) => emit(this.with({ isEditable })));
    this.sends(
      FetchOtherAndSimilarAds,
      ({ id }) => this.fetchOtherAndSimilarAds(id),
      {
        during: () =>
          this.with({
            shouldFetchOtherAndSimilarAds: false,
            isFetchingOtherAds: true,
            hasFetchFailed: false,
          }),
        done: (similarProducts) => this.with({ similarProducts, isFetchingOtherAds: false }),
        failed: () =>
          this.with({
            shouldFetchOtherAndSimilarAds: true,
            isFetchingOtherAds: false,
            hasFetchFailed: true,
          }),
      },
      concurrent,
    );
    this.on(
      UpdateFavorite,
      ({ update }, emit) => {
        const { state } = this;
        if (state instanceof ProductLoaded) emit(state.copyWith(withFavorite(state, update)));
      },
      concurrent,
    );
    this.on(
      OnAdBoostChanged,
      ({ update }, emit) => {
        const { product } = this.state;
        if (product?.id !== update.listingId) return;
        emit(this.with({ product: product.copyWith({ boosted: true }) }));
      },
      concurrent,
    );

    this.add(new LoadProduct(opened.id, opened.placeholderImageUrl));
    this.follow(authenticationBloc.stream, () => {
      const { product } = this.state;
      if (product) this.add(new ProductEditableChanged(this.isOwn(product)));
    });
    this.follow(repository.adBoostedUpdates, (update) => this.add(new OnAdBoostChanged(update)));
    this.follow(repository.favoriteListingUpdates, (update) => {
      this.toldMeanwhile.hearts.add(update.listingId);
      this.add(new UpdateFavorite(update));
    });
    this.follow(repository.userFollowedUpdates, ({ userId }) =>
      this.toldMeanwhile.follows.add(userId),
    );
  }

  /** A listing that is gone may have been sold, or only taken down. */
  readonly wasSold = (): Promise<boolean> =>
    this.repository.getSoldProduct(this.opened.id).then(
      () => true,
      () => false,
    );

  private loaded(product: Product, placeholderImageUrl: string | undefined): ProductLoaded {
    const { isJustCreated, status } = this.opened;
    const isEditable = this.isOwn(product);
    if (isEditable && product.impressionsUrl) void this.loadImpressions(product.impressionsUrl);
    return new ProductLoaded(product, isEditable, placeholderImageUrl).copyWith({
      shouldShowConfetti: isJustCreated && status === undefined,
    });
  }

  private async loadImpressions(url: string): Promise<void> {
    try {
      const adImpressions = await this.repository.getAdImpressions(url);
      this.emit(this.with({ adImpressions }));
    } catch (error) {
      this.reportError(error); // the page does without
    }
  }

  private reload(): Promise<Product> {
    this.toldMeanwhile.hearts.clear();
    this.toldMeanwhile.follows.clear();
    return this.repository.getProduct(this.opened.id);
  }

  private reloaded(product: Product): ProductState {
    const { id: listingId, isFavorite, stats, seller } = product;
    const { favoriteListingUpdates, userFollowedUpdates } = this.repository;
    const { hearts, follows } = this.toldMeanwhile;
    if (!hearts.has(listingId)) {
      favoriteListingUpdates.publish({ listingId, isFavorite, favoritesCount: stats?.favorites });
    }
    if (seller && !follows.has(seller.id)) {
      userFollowedUpdates.publish({ userId: seller.id, followed: seller.isFollowed ?? false });
    }
    return this.with({ product });
  }

  private async fetchOtherAndSimilarAds(id: string) {
    const sellerOtherProducts = await this.repository.getSellerOtherProducts(id);
    this.emit(this.with({ sellerOtherProducts }));
    return this.repository.getSimilarProducts(id);
  }

  /** Changes the page of a loaded listing. A change that comes when it isn't shown any more is dropped. */
  private with<Given>(changes: Given & Changes<ProductLoaded, Given>): ProductState {
    return this.state instanceof ProductLoaded ? this.state.copyWith(changes) : this.state;
  }

  private isOwn({ seller }: Product): boolean {
    const { user } = this.authenticationBloc.state;
    return user !== undefined && user.id === seller?.id;
  }
}

function whileLoading(opened: ProductNavigationData): ProductState {
  const { id, title, images, priceDetails } = opened;
  const hasPreview = title !== undefined || images !== undefined || priceDetails !== undefined;
  return hasPreview ? new ProductLoading(opened) : new ProductLoadingWithId(id);
}
