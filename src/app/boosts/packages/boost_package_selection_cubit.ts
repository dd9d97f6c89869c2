import { RequestCubit } from "@/core/containers/request_cubit";
import type { AdBoostPromo, Package } from "@/core/data/models/boosts";
import type { PackageTypes } from "@/core/data/models/package_types";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class BoostPackageSelectionState extends Value {
  readonly isInitializing: boolean = true;
  readonly availableBoostPackages: readonly Package[] = [];
  readonly selectedBoostPackage?: Package;
  /** A free boost that the seller hasn't used yet. */
  readonly availableAdBoostPromo?: AdBoostPromo;
  readonly error?: ApiResponseException;
}

export class BoostPackageSelectionCubit extends RequestCubit<BoostPackageSelectionState> {
  readonly fetchAvailableBoostPackages = this.loads(
    () => this.repository.getPromotedBoostPackages(),
    {
      during: () => this.state.copyWith({ isInitializing: true, error: undefined }),
      done: ({ packages, adBoostPromo }) =>
        this.state.copyWith({
          isInitializing: false,
          availableBoostPackages: packages,
          availableAdBoostPromo: adBoostPromo,
          selectedBoostPackage: packages[1] ?? packages[0],
        }),
      failed: (error) => this.state.copyWith({ isInitializing: false, error }),
    },
  );

  constructor(
    private readonly repository: Pick<Repository, "getPromotedBoostPackages"> = locate(
      "repository",
    ),
  ) {
    super(new BoostPackageSelectionState());
    void this.fetchAvailableBoostPackages();
  }

  updateSelectedPackage(packageType: PackageTypes): void {
    const selectedBoostPackage = this.state.availableBoostPackages.find(
      (each) => each.packageType === packageType,
    );
    this.emit(this.state.copyWith({ selectedBoostPackage }));
  }
}
