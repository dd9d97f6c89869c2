/*
 * Loads a sold listing and then two lists of other listings, and keeps their hearts up to date.
 * The page starts from the tapped card, so there is something to show before the first answer.
 * Each change is built on the state at that moment, so answers and favourite updates that arrive
 * in between don't undo one another.
 */
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Listing } from "@/core/data/models/listing";
import { SoldProduct } from "@/core/data/models/sold_product";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import type { Changes } from "@/packages/equality/changes";
import { withFavorite } from "../parts/other_ads";
import {
  SoldProductLoaded,
  SoldProductLoading,
  type SoldProductState,
  UnavailableProduct,
} from "./sold_product_state";

/**
 * Just the members used here, so a test can pass a small object instead of a whole repository.
 */
type SoldListings = Pick<
  Repository,
  "getSoldProduct" | "getSellerOtherProducts" | "getSimilarProducts" | "favoriteListingUpdates"
>;

/** The page also leads on to listings that can still be had. */
export class SoldProductCubit extends RequestCubit<SoldProductState> {
  /** Loads the page, or all of it anew: what it shows already stays until something newer is there. */
  readonly loadSoldProduct = this.loads(() => this.repository.getSoldProduct(this.opened.id), {
    done: (soldProduct) => {
      // On the first load the state isn't SoldProductLoaded yet, so the start of this request
      // changes nothing visible. The state returned below already has isFetchingOtherAds set by
      // default.
      void this.loadOtherAds();
      return this.state instanceof SoldProductLoaded
        ? this.state.copyWith({ soldProduct })
        : new SoldProductLoaded(soldProduct);
    },
    // A failed refresh keeps the page and only adds the exception; a failed first load leaves
    // UnavailableProduct.
    failed: (exception) =>
      this.state instanceof SoldProductLoaded
        ? this.state.copyWith({ exception })
        : new UnavailableProduct(this.state.soldProduct, exception),
  });

  readonly loadOtherAds = this.loads(() => this.getOtherAds(), {
    during: () => this.with({ isFetchingOtherAds: true, hasFetchFailed: false }),
    done: (similarProducts) => this.with({ similarProducts, isFetchingOtherAds: false }),
    failed: () => this.with({ isFetchingOtherAds: false, hasFetchFailed: true }),
  });

  constructor(
    private readonly opened: Listing,
    private readonly repository: SoldListings = locate("repository"),
  ) {
    super(new SoldProductLoading(SoldProduct.fromListing(opened)));
    void this.loadSoldProduct();
    this.follow(repository.favoriteListingUpdates, (update) => {
      const { state } = this;
      if (state instanceof SoldProductLoaded)
        this.emit(state.copyWith(withFavorite(state, update)));
    });
  }

  /**
   * The requests run one after the other. The seller's list is emitted at once, so it stays on the
   * page even if the similar listings fail; if the seller's list itself fails, the similar ones
   * aren't asked for.
   */
  private async getOtherAds() {
    const { id } = this.opened;
    const sellerOtherProducts = await this.repository.getSellerOtherProducts(id);
    this.emit(this.with({ sellerOtherProducts }));
    return this.repository.getSimilarProducts(id);
  }

  /** Changes the page as it is by now. */
  private with<Given>(changes: Given & Changes<SoldProductLoaded, Given>): SoldProductState {
    // Before the listing is loaded there are no lists to change, so the state is returned as it
    // is.
    return this.state instanceof SoldProductLoaded ? this.state.copyWith(changes) : this.state;
  }
}
