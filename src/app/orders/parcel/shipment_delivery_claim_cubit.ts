import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { OrderBloc } from "../order_bloc";
import { RefreshOrder } from "../order_event";

export class ShipmentDeliveryClaimState extends Value {
  readonly isLoadInProgress: boolean = false;
  readonly claimDeliverySuccess: boolean = false;
  readonly error?: ApiResponseException;
}

type Claims = Pick<Repository, "submitShipmentDeliveryClaim" | "submitReturnShipmentDeliveryClaim">;

/** Whoever has the parcel needn't wait until its courier says so. */
export class ShipmentDeliveryClaimCubit extends RequestCubit<ShipmentDeliveryClaimState> {
  readonly submit = this.sends(
    () =>
      this.isReturn
        ? this.repository.submitReturnShipmentDeliveryClaim(this.order.orderId)
        : this.repository.submitShipmentDeliveryClaim(this.order.orderId),
    {
      during: () => this.state.copyWith({ isLoadInProgress: true, error: undefined }),
      done: () => {
        this.order.add(new RefreshOrder());
        return this.state.copyWith({ isLoadInProgress: false, claimDeliverySuccess: true });
      },
      failed: (error) => {
        // The order may have moved on, or only the answer was lost.
        this.order.add(new RefreshOrder());
        return this.state.copyWith({ isLoadInProgress: false, error });
      },
    },
  );

  constructor(
    private readonly order: OrderBloc,
    private readonly isReturn: boolean,
    private readonly repository: Claims = locate("repository"),
  ) {
    super(new ShipmentDeliveryClaimState());
  }
}
