import { sendsOnce } from "@/app/common/escrow/sends_once";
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

type Claims = Pick<
  Repository,
  "submitShipmentDeliveryClaim" | "submitReturnShipmentDeliveryClaim" | "fetchOrder"
>;

/** Whoever has the parcel needn't wait until its courier says so. */
export class ShipmentDeliveryClaimCubit extends RequestCubit<ShipmentDeliveryClaimState> {
  private readonly once = sendsOnce(() => this.repository.fetchOrder(this.order.orderId));

  readonly submit = this.sends(
    () => {
      const { orderId } = this.order;
      const answering = this.once(
        (order) => (this.isReturn ? order.isReturnShipmentDelivered : order.isShipmentDelivered),
        () =>
          this.isReturn
            ? this.repository.submitReturnShipmentDeliveryClaim(orderId)
            : this.repository.submitShipmentDeliveryClaim(orderId),
      );
      // After a failure too: the claim may have been taken all the same.
      return answering.finally(() => this.order.add(new RefreshOrder()));
    },
    {
      during: () => this.state.copyWith({ isLoadInProgress: true, error: undefined }),
      done: () => this.state.copyWith({ isLoadInProgress: false, claimDeliverySuccess: true }),
      failed: (error) => this.state.copyWith({ isLoadInProgress: false, error }),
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
