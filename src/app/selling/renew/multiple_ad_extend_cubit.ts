import { RequestCubit } from "@/core/containers/request_cubit";
import type { ExpiringListing } from "@/core/data/models/own_listings";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { type ManageAdsBloc, RefreshAllAds } from "../own_listings/manage_ads_bloc";

export class MultipleAdExtendState extends Value {
  static override readonly toldOnce: News<MultipleAdExtendState> = [
    "isExtendComplete",
    "redirectBackToAd",
    "error",
  ];

  readonly selectedAds: readonly string[];
  /** Undefined until the server has told which they are. */
  readonly expiredAds?: readonly ExpiringListing[];
  readonly isLoadInProgress: boolean = true;
  readonly isExtendInProgress: boolean = false;
  readonly isExtendComplete?: boolean;
  /** Set when only the listing whose page opened this one was renewed. */
  readonly redirectBackToAd?: boolean;
  readonly error?: ApiResponseException;

  constructor(readonly redirectedFromAdId?: string) {
    super();
    this.selectedAds = redirectedFromAdId === undefined ? [] : [redirectedFromAdId];
  }

  get canSubmitExtend(): boolean {
    return this.selectedAds.length > 0;
  }

  get allAdsSelected(): boolean {
    return this.selectedAds.length === this.expiredAds?.length;
  }
}

/** Such listings have run out. */
export class MultipleAdExtendCubit extends RequestCubit<MultipleAdExtendState> {
  readonly getExpiredAds = this.loads(() => this.repository.getExpiredAds(), {
    during: () => this.state.copyWith({ isLoadInProgress: true }),
    done: (ads) => {
      const { redirectedFromAdId, selectedAds } = this.state;
      const isFirst = ({ listing }: ExpiringListing) => listing.id === redirectedFromAdId;
      return this.state.copyWith({
        isLoadInProgress: false,
        expiredAds: [...ads.filter(isFirst), ...ads.filter((ad) => !isFirst(ad))],
        // What isn't offered can't be seen to be ticked, nor be unticked.
        selectedAds:
          ads.length === 1 ? idsOf(ads) : idsOf(ads).filter((id) => selectedAds.includes(id)),
      });
    },
    failed: (error) => this.state.copyWith({ isLoadInProgress: false, error }),
  });

  readonly extendAds = this.sends(() => this.renewSelected(), {
    during: () => this.state.copyWith({ isExtendInProgress: true }),
    done: (renewed) => {
      this.manageAds.add(new RefreshAllAds());
      return this.state.copyWith({
        isExtendInProgress: false,
        isExtendComplete: true,
        redirectBackToAd: renewed.length === 1 && renewed[0] === this.state.redirectedFromAdId,
      });
    },
    failed: (error) => this.state.copyWith({ isExtendInProgress: false, error }),
  });

  constructor(
    private readonly manageAds: Pick<ManageAdsBloc, "add">,
    redirectedFromAdId: string | undefined,
    private readonly repository: Pick<
      Repository,
      "getExpiredAds" | "renewMultipleExpiredAds"
    > = locate("repository"),
  ) {
    super(new MultipleAdExtendState(redirectedFromAdId));
    void this.getExpiredAds();
  }

  selectAd(id: string): void {
    const { selectedAds } = this.state;
    const others = selectedAds.filter((each) => each !== id);
    this.select(others.length < selectedAds.length ? others : [...selectedAds, id]);
  }

  selectAllAds(): void {
    const { allAdsSelected, expiredAds = [] } = this.state;
    this.select(allAdsSelected ? [] : idsOf(expiredAds));
  }

  private select(selectedAds: readonly string[]): void {
    this.emit(this.state.copyWith({ selectedAds }));
  }

  private renewSelected() {
    const { selectedAds, canSubmitExtend } = this.state;
    if (!canSubmitExtend) return undefined;
    return this.repository.renewMultipleExpiredAds(selectedAds).then(() => selectedAds);
  }
}

const idsOf = (ads: readonly ExpiringListing[]) => ads.map(({ listing }) => listing.id);
