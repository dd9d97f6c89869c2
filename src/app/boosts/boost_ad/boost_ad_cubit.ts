import { RequestCubit } from "@/core/containers/request_cubit";
import type { PackageTypes } from "@/core/data/models/package_types";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { type OrderToPay, ordersBoost } from "../payment/order_to_pay";

/** Where the seller goes on: to the payment, or to the overview where there is no order yet. */
type NextStep = OrderToPay | "overview";

export class BoostAdState extends Value {
  static override readonly toldOnce: News<BoostAdState> = ["nextStep", "storeBoostErrors"];

  readonly isSubmitting: boolean = false;
  readonly nextStep?: NextStep;
  readonly storeBoostErrors?: ApiResponseException;
}

export class BoostAdCubit extends RequestCubit<BoostAdState> {
  private readonly order = ordersBoost(
    async (_, packageType): Promise<NextStep> => {
      const { order } = await this.repository.submitAdToBoost(this.adId, packageType);
      return order ? { order, isPending: false } : "overview";
    },
    () => this.repository.getBoostPendingOrder(),
  );

  readonly goToBoostCheckout = this.sends(
    (packageType: PackageTypes) => this.order([this.adId], packageType),
    {
      during: () => this.state.copyWith({ isSubmitting: true }),
      done: (nextStep) => this.state.copyWith({ isSubmitting: false, nextStep }),
      failed: (storeBoostErrors) => this.state.copyWith({ isSubmitting: false, storeBoostErrors }),
    },
  );

  constructor(
    private readonly adId: string,
    private readonly repository: Pick<
      Repository,
      "submitAdToBoost" | "getBoostPendingOrder"
    > = locate("repository"),
  ) {
    super(new BoostAdState());
  }
}
