import { once } from "@/core/containers/once";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { AdBoostPromo } from "@/core/data/models/boosts";
import type { Listing } from "@/core/data/models/listing";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { nextTry } from "@/packages/zarnel_ui/feedback/next_try";

export class BoostAdsSpecialsState extends Value {
  static override readonly toldOnce: News<BoostAdsSpecialsState> = ["error"];

  readonly isLoading: boolean = true;
  readonly freeBoost?: AdBoostPromo;
  /** Why it isn't known whether there is a free boost. */
  readonly loadError?: ApiResponseException;
  readonly boosted?: Listing;
  readonly isBoosting: boolean = false;
  /** The seller is choosing a listing. */
  readonly inBoostMode: boolean = false;
  readonly error?: ApiResponseException;
}

type Specials = Pick<
  Repository,
  "getFreePromoCreate" | "activateFreePromo" | "getProduct" | "adBoostedUpdates"
>;

export class BoostAdsSpecialsCubit extends RequestCubit<BoostAdsSpecialsState> {
  readonly fetchFreeBoosts = this.loads(() => this.repository.getFreePromoCreate(), {
    during: () => this.state.copyWith({ isLoading: true, loadError: undefined }),
    done: ({ adBoostPromo }) => this.state.copyWith({ isLoading: false, freeBoost: adBoostPromo }),
    failed: (loadError) => this.state.copyWith({ isLoading: false, loadError }),
  });

  private readonly boost = once(
    async ({ id }: Listing): Promise<void> => {
      await this.repository.activateFreePromo(id);
    },
    async ({ id }) => (await this.repository.getProduct(id)).boosted && { answer: undefined },
  );

  readonly activateFreePromo = this.sends(this.boost, {
    during: () => this.state.copyWith({ isBoosting: true, inBoostMode: false }),
    done: (_, boosted) => {
      this.repository.adBoostedUpdates.publish({ listingId: boosted.id });
      return this.state.copyWith({ isBoosting: false, boosted });
    },
    failed: (error) => this.state.copyWith({ isBoosting: false, error }),
  });

  constructor(private readonly repository: Specials = locate("repository")) {
    super(new BoostAdsSpecialsState());
    void this.fetchFreeBoosts();
    this.follow(nextTry, () => {
      if (this.state.loadError) void this.fetchFreeBoosts();
    });
  }

  enterBoostMode(): void {
    this.emit(this.state.copyWith({ inBoostMode: true }));
  }
}
