import { RequestCubit } from "@/core/containers/request_cubit";
import type { BoostOrderCreate, CalculatedBoostCosts, Package } from "@/core/data/models/boosts";
import type { Listing } from "@/core/data/models/listing";
import type { PackageTypes } from "@/core/data/models/package_types";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { type OrderToPay, ordersBoost } from "../payment/order_to_pay";
import { without } from "../selection/boost_ads_selection_cubit";

export class BoostAdsOverviewState extends Value {
  static override readonly toldOnce: News<BoostAdsOverviewState> = ["orderToPay"];

  readonly isInitializing: boolean = false;
  readonly isOrderCreationInProgress: boolean = false;
  readonly ads: readonly Listing[] = [];
  readonly availableBoostPackages: readonly Package[] = [];
  readonly selectedPackage?: Package;
  /** The costs belong to the listings and the package that are chosen now. */
  readonly calculatedCosts?: CalculatedBoostCosts;
  readonly orderToPay?: OrderToPay;
  readonly error?: ApiResponseException;

  get isPriced(): boolean {
    return this.calculatedCosts !== undefined && !this.isInitializing && this.ads.length > 0;
  }
}

type Boosts = Pick<Repository, "createBoostOrder" | "submitAdsToBoost" | "getBoostPendingOrder">;

interface Calculation {
  readonly answer: BoostOrderCreate;
  readonly selectedPackage: Package;
}

export class BoostAdsOverviewCubit extends RequestCubit<BoostAdsOverviewState> {
  /** An answer for anything but the present choice is dropped. */
  readonly calculateCosts = this.loads(() => this.calculate(this.packageType), {
    during: () => this.state.copyWith({ isInitializing: true, error: undefined }),
    done: ({ answer: { packages, costs, items }, selectedPackage }) =>
      this.state.copyWith({
        isInitializing: false,
        availableBoostPackages: packages,
        calculatedCosts: costs,
        ads: items,
        selectedPackage,
      }),
    failed: (error) =>
      this.state.copyWith({ isInitializing: false, calculatedCosts: undefined, error }),
  });

  private readonly order = ordersBoost(
    async (adIds, packageType): Promise<OrderToPay> => {
      const order = await this.repository.submitAdsToBoost(adIds, packageType);
      return { order, isPending: false };
    },
    () => this.repository.getBoostPendingOrder(),
  );

  /** Nothing is ordered for a price that isn't on the page. */
  readonly submitAdsToBoost = this.sends(
    () => (this.state.isPriced ? this.order(this.adIds, this.packageType) : undefined),
    {
      during: () => this.state.copyWith({ isOrderCreationInProgress: true, error: undefined }),
      done: (orderToPay) => this.state.copyWith({ isOrderCreationInProgress: false, orderToPay }),
      failed: (error) => this.state.copyWith({ isOrderCreationInProgress: false, error }),
    },
  );

  constructor(
    private readonly initial: { adIds: readonly string[]; packageType: PackageTypes },
    private readonly repository: Boosts = locate("repository"),
  ) {
    super(new BoostAdsOverviewState());
    if (initial.adIds.length > 0) void this.calculateCosts();
  }

  /** The listings' records come with the first costs. */
  private get adIds(): readonly string[] {
    const { ads } = this.state;
    return ads.length > 0 ? ads.map(({ id }) => id) : this.initial.adIds;
  }

  private get packageType(): PackageTypes {
    return this.state.selectedPackage?.packageType ?? this.initial.packageType;
  }

  updateSelectedPackage(selectedPackage: Package): void {
    this.emit(this.state.copyWith({ selectedPackage }));
    void this.calculateCosts();
  }

  removeAdFromList(listing: Listing): void {
    this.updateSelectAdsToBoost(without(this.state.ads, listing));
  }

  /** Without any listing there is no order: the page closes. */
  updateSelectAdsToBoost(ads: readonly Listing[]): void {
    this.emit(this.state.copyWith({ ads }));
    if (ads.length > 0) void this.calculateCosts();
  }

  /** A package that isn't on sale any more gives way to the first that is. */
  private async calculate(wanted: PackageTypes): Promise<Calculation> {
    const answer = await this.repository.createBoostOrder(this.adIds, wanted);
    const [first] = answer.packages;
    if (!first) throw new Error("There is no boost on sale");
    const selectedPackage = answer.packages.find(({ packageType }) => packageType === wanted);
    return selectedPackage ? { answer, selectedPackage } : this.calculate(first.packageType);
  }
}
