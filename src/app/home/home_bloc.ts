import type { Listing } from "@/core/data/models/listing";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Bloc } from "@/packages/bloc/bloc";
import { Value } from "@/packages/equality/value";
import { nextTry } from "@/packages/zarnel_ui/feedback/next_try";

/** Without listings, the answer failed or is late. */
export class RecentlySoldAdsLoaded {
  constructor(readonly listings?: readonly Listing[]) {}
}

export class HomeState extends Value {
  constructor(
    readonly recentlySoldAds?: readonly Listing[],
    /** An attempt was made, successful or not. */
    readonly isLoaded = false,
  ) {
    super();
  }
}

/** How long the feeds wait for a slow answer. */
const patienceMs = 2000;

/** The feeds of the home screen wait for this, so that they don't jump. */
export class HomeBloc extends Bloc<RecentlySoldAdsLoaded, HomeState> {
  constructor(
    private readonly repository: Pick<Repository, "getRecentlySoldAds"> = locate("repository"),
  ) {
    super(new HomeState());
    this.on(RecentlySoldAdsLoaded, ({ listings = this.state.recentlySoldAds }, emit) =>
      emit(new HomeState(listings, true)),
    );
    void this.getRecentlySoldAds();
    this.follow(nextTry, () => {
      const { isLoaded, recentlySoldAds } = this.state;
      if (isLoaded && !recentlySoldAds) void this.getRecentlySoldAds();
    });
  }

  private async getRecentlySoldAds(): Promise<void> {
    const patience = setTimeout(() => this.add(new RecentlySoldAdsLoaded()), patienceMs);
    try {
      this.add(new RecentlySoldAdsLoaded(await this.repository.getRecentlySoldAds()));
    } catch (error) {
      this.reportError(error);
      this.add(new RecentlySoldAdsLoaded());
    } finally {
      clearTimeout(patience);
    }
  }
}
