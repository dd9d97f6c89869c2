import type { Listing } from "@/core/data/models/listing";
import { SoldProduct } from "@/core/data/models/sold_product";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { reportFailure } from "@/core/report_failure";
import { Cubit } from "@/packages/bloc/cubit";
import type { Changes } from "@/packages/equality/changes";
import { withFavorite } from "../listing_page_parts/other_ads";
import {
  SoldProductLoaded,
  SoldProductLoading,
  type SoldProductState,
  UnavailableProduct,
} from "./sold_product_state";

type SoldListings = Pick<
  Repository,
  "getSoldProduct" | "getSellerOtherProducts" | "getSimilarProducts" | "favoriteListingUpdates"
>;

/** A listing that found its buyer, and those that can still be had. */
export class SoldProductCubit extends Cubit<SoldProductState> {
  constructor(
    private readonly opened: Listing,
    private readonly repository: SoldListings = locate("repository"),
  ) {
    super(new SoldProductLoading(SoldProduct.fromListing(opened)));
    this.loadSoldProduct();
    this.follow(repository.favoriteListingUpdates, (update) =>
      this.change((loaded) => withFavorite(loaded, update)),
    );
  }

  /** Loads the page, or all of it anew: what it shows already stays until something newer is there. */
  async loadSoldProduct(): Promise<void> {
    if (this.state instanceof UnavailableProduct) {
      this.emit(new SoldProductLoading(this.state.soldProduct));
    }
    try {
      const soldProduct = await this.repository.getSoldProduct(this.opened.id);
      if (this.state instanceof SoldProductLoaded) this.change(() => ({ soldProduct }));
      else this.emit(new SoldProductLoaded(soldProduct));
    } catch (error) {
      reportFailure(this, error);
      const before = this.state;
      this.emit(new UnavailableProduct(before.soldProduct, error));
      // A refresh that failed shows for one state only.
      if (before instanceof SoldProductLoaded) this.emit(before);
      return;
    }
    await this.loadOtherAds();
  }

  async loadOtherAds(): Promise<void> {
    const { id } = this.opened;
    this.change(() => ({ isFetchingOtherAds: true, hasFetchFailed: false }));
    try {
      const sellerOtherProducts = await this.repository.getSellerOtherProducts(id);
      this.change(() => ({ sellerOtherProducts }));
      const similarProducts = await this.repository.getSimilarProducts(id);
      this.change(() => ({ similarProducts, isFetchingOtherAds: false }));
    } catch (error) {
      this.change(() => ({ isFetchingOtherAds: false, hasFetchFailed: true }));
      reportFailure(this, error);
    }
  }

  /** Changes the page as it is by now. */
  private change<Given>(
    changes: (loaded: SoldProductLoaded) => Given & Changes<SoldProductLoaded, Given>,
  ): void {
    const { state } = this;
    if (state instanceof SoldProductLoaded) this.emit(state.copyWith(changes(state)));
  }
}
