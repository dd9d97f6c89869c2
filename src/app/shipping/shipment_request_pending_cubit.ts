import type { OrderBloc } from "@/app/orders/order_bloc";
import { RefreshOrder } from "@/app/orders/order_event";
import { RequestCubit } from "@/core/containers/request_cubit";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";

export class ShipmentRequestPendingState extends Value {
  readonly isRejectingShipment: boolean = false;
  readonly isShipmentRejected: boolean = false;
  readonly error?: ApiResponseException;
}

/** What the two do by hand about a parcel. However it ends, the order is asked for anew. */
export class ShipmentRequestPendingCubit extends RequestCubit<ShipmentRequestPendingState> {
  /** The seller won't send it after all. */
  readonly rejectShipmentRequest = this.sends(
    () => this.repository.rejectShipmentRequest(this.order.orderId),
    {
      during: () => this.state.copyWith({ isRejectingShipment: true, error: undefined }),
      done: () => {
        this.order.add(new RefreshOrder());
        return this.state.copyWith({ isRejectingShipment: false, isShipmentRejected: true });
      },
      failed: (error) => {
        this.order.add(new RefreshOrder());
        return this.state.copyWith({ isRejectingShipment: false, error });
      },
    },
  );

  constructor(
    private readonly order: OrderBloc,
    private readonly repository: Pick<Repository, "rejectShipmentRequest"> = locate("repository"),
  ) {
    super(new ShipmentRequestPendingState());
  }
}
