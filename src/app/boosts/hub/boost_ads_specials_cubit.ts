import { RequestCubit } from "@/core/containers/request_cubit";
import type { AdBoostPromo, BoostedAdsOrder } from "@/core/data/models/boosts";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { announceBoost } from "../payment/announce_boost";

export class BoostAdsSpecialsState extends Value {
  static override readonly toldOnce: News<BoostAdsSpecialsState> = ["error"];

  readonly isLoading: boolean = true;
  /** The boost for nothing that the seller has. */
  readonly freeBoost?: AdBoostPromo;
  /** Why it can't be told whether there is one. */
  readonly loadError?: ApiResponseException;
  /** A listing that was boosted with it. */
  readonly order?: BoostedAdsOrder;
  readonly isBoosting: boolean = false;
  /** The seller is choosing a listing. */
  readonly inBoostMode: boolean = false;
  /** Why a listing wasn't boosted. */
  readonly error?: ApiResponseException;
}

type Specials = Pick<Repository, "getFreePromoCreate" | "activateFreePromo" | "adBoostedUpdates">;

/** Boosts that cost nothing. */
export class BoostAdsSpecialsCubit extends RequestCubit<BoostAdsSpecialsState> {
  readonly fetchFreeBoosts = this.loads(() => this.repository.getFreePromoCreate(), {
    during: () => this.state.copyWith({ isLoading: true, loadError: undefined }),
    done: ({ adBoostPromo }) => this.state.copyWith({ isLoading: false, freeBoost: adBoostPromo }),
    failed: (loadError) => this.state.copyWith({ isLoading: false, loadError }),
  });

  readonly activateFreePromo = this.sends((adId: string) => this.activate(adId), {
    during: () => this.state.copyWith({ isBoosting: true, inBoostMode: false }),
    done: (order) => this.state.copyWith({ isBoosting: false, order }),
    failed: (error) => this.state.copyWith({ isBoosting: false, error }),
  });

  constructor(private readonly repository: Specials = locate("repository")) {
    super(new BoostAdsSpecialsState());
    void this.fetchFreeBoosts();
  }

  enterBoostMode(): void {
    this.emit(this.state.copyWith({ inBoostMode: true }));
  }

  private async activate(adId: string): Promise<BoostedAdsOrder> {
    const order = await this.repository.activateFreePromo(adId);
    announceBoost(order, this.repository);
    return order;
  }
}
