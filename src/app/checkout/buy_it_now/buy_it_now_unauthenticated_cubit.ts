import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { BuyItNowState } from "./buy_it_now_state";

export class BuyItNowUnauthenticatedCubit extends RequestCubit<BuyItNowState> {
  readonly calculateShippingCosts = this.loads(
    () => this.repository.createBuyItNow(this.productId),
    {
      during: () => new BuyItNowState(),
      done: (checkoutConfig) =>
        this.state.copyWith({
          isLoadingInProgress: false,
          checkoutConfig,
          costs: checkoutConfig.costs,
          selectedCourierSlug: checkoutConfig.costs.couriers[0]?.slug,
        }),
      failed: (error) => this.state.copyWith({ isLoadingInProgress: false, error }),
    },
  );

  constructor(
    private readonly productId: string,
    private readonly repository: Pick<Repository, "createBuyItNow"> = locate("repository"),
  ) {
    super(new BuyItNowState());
    void this.calculateShippingCosts();
  }
}
