/*
 * Loads one listing and keeps its page up to date. Creating the bloc starts the load at once; the
 * state goes from a preview or a bare id to the loaded listing, or to an unavailable one. Further
 * events refresh it, fetch related listings, or carry in sign-ins, boosts and favourites from
 * streams. Most results go through one guarded change that applies them only while the same
 * listing is loaded, so a slow answer can't overwrite a newer state.
 */
import type { ProductNavigationData } from "@/app/common/product_navigation_data";
import type { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Product } from "@/core/data/models/product";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Bloc, type Emit } from "@/packages/bloc/bloc";
import { droppable, sequential } from "@/packages/bloc/transformers";
import type { Changes } from "@/packages/equality/changes";
import { withFavorite } from "../listing_page_parts/other_ads";
import {
  FetchOtherAndSimilarAds,
  ListingEvent,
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
  | "getAdImpressions"
  | "getSellerOtherProducts"
  | "getSimilarProducts"
  | "favoriteListingUpdates"
  | "userFollowedUpdates"
  | "adBoostedUpdates"
>;

/**
 * The page of one listing. Its handlers run side by side, so each changes only its own part of the
 * state as it is by then.
 */
export class ProductBloc extends Bloc<ProductEvent, ProductState> {
  constructor(
    private readonly authenticationBloc: Pick<AuthenticationBloc, "state" | "stream">,
    readonly opened: ProductNavigationData,
    private readonly repository: Listings = locate("repository"),
  ) {
    super(whileLoading(opened));
    // Loading, reloading, replacing and the editable flag share one queue, so a flag change can't
    // slip into the middle of a load.
    this.on(ListingEvent, (event, emit) => this.onListingEvent(event, emit), sequential);
    this.on(OnAdBoostChanged, ({ update }, emit) => this.onAdBoosted(update.listingId, emit));
    // A request that comes while a fetch is running is dropped, not queued.
    this.on(
      FetchOtherAndSimilarAds,
      ({ id }, emit) => this.fetchOtherAndSimilarAds(id, emit),
      droppable,
    );
    this.on(UpdateFavorite, (event, emit) => this.updateFavorites(event, emit));

    this.add(new LoadProduct(opened.id, opened.placeholderImageUrl));
    this.follow(authenticationBloc.stream, () => {
      const { product } = this.state;
      // Before the listing is there, nothing needs adding: the load works out ownership itself
      // once it has the product.
      if (product) this.add(new ProductEditableChanged(this.isOwn(product)));
    });
    this.follow(repository.adBoostedUpdates, (update) => this.add(new OnAdBoostChanged(update)));
    this.follow(repository.favoriteListingUpdates, (update) =>
      this.add(new UpdateFavorite(update)),
    );
  }

  protected override onHandlerFailed(event: ProductEvent, emit: Emit<ProductState>): void {
    // Takes failures that a handler didn't catch. With no exception in the state,
    // ProductUnavailable falls back to its general message and offers a retry.
    if (event instanceof LoadProduct) emit(new UnavailableProduct(undefined, this.state.preview));
    if (event instanceof FetchOtherAndSimilarAds) this.change(event.id, fetchFailed, emit);
  }

  private async onListingEvent(event: ListingEvent, emit: Emit<ProductState>): Promise<void> {
    const { product } = this.state;
    if (event instanceof LoadProduct) await this.load(event, emit);
    else if (event instanceof ReLoadProduct) {
      // The completion is called after success, failure and an early return alike, so whoever
      // waits for the refresh is let go.
      await this.reload(emit).finally(event.complete);
    } else if (event instanceof UpdateProduct) {
      this.change(event.product.id, { product: event.product }, emit);
    } else if (event instanceof ProductEditableChanged && product) {
      this.change(product.id, { isEditable: event.isEditable }, emit);
    }
  }

  private async load(
    { id, placeholderImageUrl }: LoadProduct,
    emit: Emit<ProductState>,
  ): Promise<void> {
    const { preview = this.opened } = this.state;
    // On the first load the constructor has already put a loading state in place; only a later
    // load has to go back to one, keeping the preview it had.
    const isAnew = this.state instanceof ProductLoaded || this.state instanceof UnavailableProduct;
    if (isAnew) emit(whileLoading(preview));

    const product = await this.getProduct(id, emit);
    if (!product) return;
    const isEditable = this.isOwn(product);
    emit(new ProductLoaded(product, isEditable, placeholderImageUrl));
    const { isJustCreated, status } = this.opened;
    // Confetti needs a listing that was just created and was opened without a status.
    this.change(id, { shouldShowConfetti: isJustCreated && status === undefined }, emit);
    // Impressions are fetched only for one's own listing, and only if it names a URL for them.
    if (!isEditable || !product.impressionsUrl) return;
    const adImpressions = await this.getImpressions(product.impressionsUrl);
    // This also runs when the impressions failed and are undefined, so the confetti flag is
    // cleared either way.
    this.change(id, { adImpressions, shouldShowConfetti: false }, emit);
  }

  /** A failure shows for one state only: the page keeps what it has. */
  private async reload(emit: Emit<ProductState>): Promise<void> {
    const id = this.state.product?.id;
    if (id === undefined) return;
    // Stands in for emit in getProduct. The failure and the former state go out back to back, so
    // listeners can react to the failure and the page ends as it was.
    const keep = (failure: ProductState) => {
      const before = this.state;
      emit(failure);
      emit(before);
    };
    const product = await this.getProduct(id, keep);
    if (!product) return;
    this.change(id, { product }, emit);
    const { isFavorite, stats, seller } = product;
    const favoritesCount = stats?.favorites;
    // Tells other followers, such as FavoriteBloc, what the server said. This bloc follows the
    // stream too, but its handler for the update publishes nothing, so no loop arises.
    this.repository.favoriteListingUpdates.publish({ listingId: id, isFavorite, favoritesCount });
    if (!seller) return;
    this.repository.userFollowedUpdates.publish({
      userId: seller.id,
      followed: seller.isFollowed ?? false,
    });
  }

  /**
   * Returns undefined once the failure has been reported and emitted, so callers only need to
   * stop. The emit they pass decides how long the failure stays.
   */
  private async getProduct(id: string, emit: Emit<ProductState>): Promise<Product | undefined> {
    try {
      return await this.repository.getProduct(id);
    } catch (error) {
      reportFailure(this, error);
      emit(new UnavailableProduct(error, this.state.preview));
      return undefined;
    }
  }

  private async getImpressions(url: string) {
    try {
      return await this.repository.getAdImpressions(url);
    } catch (error) {
      reportFailure(this, error);
      return undefined;
    }
  }

  private async fetchOtherAndSimilarAds(id: string, emit: Emit<ProductState>): Promise<void> {
    // Nothing is requested unless the listing asked about is the one loaded.
    if (this.state.product?.id !== id) return;
    const running = { isFetchingOtherAds: true, hasFetchFailed: false };
    this.change(id, { ...running, shouldFetchOtherAndSimilarAds: false }, emit);
    try {
      const sellerOtherProducts = await this.repository.getSellerOtherProducts(id);
      // Shown before the second request starts, and kept if that one fails.
      this.change(id, { sellerOtherProducts }, emit);
      const similarProducts = await this.repository.getSimilarProducts(id);
      this.change(id, { similarProducts, isFetchingOtherAds: false }, emit);
    } catch (error) {
      reportFailure(this, error);
      this.change(id, fetchFailed, emit);
    }
  }

  private onAdBoosted(id: string, emit: Emit<ProductState>): void {
    const { product } = this.state;
    // The boost may be for another listing; change then drops the copy, as when "7" is boosted
    // while "5" is open.
    if (product) this.change(id, { product: product.copyWith({ boosted: true }) }, emit);
  }

  private updateFavorites({ update }: UpdateFavorite, emit: Emit<ProductState>): void {
    const { state } = this;
    if (!(state instanceof ProductLoaded)) return;
    // The update isn't compared with the page's own listing here: withFavorite gets the whole
    // state and works out the changes.
    emit(state.copyWith(withFavorite(state, update)));
  }

  /** Changes the listing's page as it is now; a result that comes too late is dropped. */
  private change<Given>(
    id: string,
    changes: Given & Changes<ProductLoaded, Given>,
    emit: Emit<ProductState>,
  ): void {
    const { state } = this;
    if (state instanceof ProductLoaded && state.product.id === id) emit(state.copyWith(changes));
  }

  private isOwn({ seller }: Product): boolean {
    const { user } = this.authenticationBloc.state;
    // Without the check for a user, nobody signed in and a listing without a seller would match,
    // both ids being undefined.
    return user !== undefined && user.id === seller?.id;
  }
}

/**
 * Shared by the caught and the uncaught failure of the related listings; setting the first flag
 * again lets them be fetched anew.
 */
const fetchFailed = {
  shouldFetchOtherAndSimilarAds: true,
  isFetchingOtherAds: false,
  hasFetchFailed: true,
};

function whileLoading(opened: ProductNavigationData): ProductState {
  const { id, title, images, priceDetails } = opened;
  // Only undefined counts as absent, so even an empty list of images makes a preview. An id alone
  // gives ProductLoadingWithId.
  const hasPreview = title !== undefined || images !== undefined || priceDetails !== undefined;
  return hasPreview ? new ProductLoading(opened) : new ProductLoadingWithId(id);
}
