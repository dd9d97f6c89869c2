import { RequestCubit } from "@/core/containers/request_cubit";
import type { BundleDetails } from "@/core/data/models/bundle";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";

export class BundleOverviewDetailsState extends Value {
  readonly isLoading: boolean = true;
  readonly bundleDetails?: BundleDetails;
  readonly error?: string;
}

export class BundleOverviewDetailsCubit extends RequestCubit<BundleOverviewDetailsState> {
  readonly fetcBundleItems = this.loads(() => this.repository.getBundleDetails(this.bundleId), {
    done: (bundleDetails) => this.state.copyWith({ isLoading: false, bundleDetails }),
    failed: ({ failure }) => this.state.copyWith({ isLoading: false, error: failure.getError }),
  });

  constructor(
    private readonly bundleId: string,
    private readonly repository: Pick<Repository, "getBundleDetails"> = locate("repository"),
  ) {
    super(new BundleOverviewDetailsState());
    void this.fetcBundleItems();
  }
}
