import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { OrderAnswerCubit } from "../order_answer_cubit";
import type { OrderBloc } from "../order_bloc";

export class ShipmentDeliveryClaimState extends Value {
  static override readonly toldOnce: News<ShipmentDeliveryClaimState> = [
    "claimDeliverySuccess",
    "error",
  ];

  readonly isLoadInProgress: boolean = false;
  readonly claimDeliverySuccess?: boolean;
  readonly error?: ApiResponseException;
}

type Claims = Pick<
  Repository,
  "submitShipmentDeliveryClaim" | "submitReturnShipmentDeliveryClaim" | "fetchOrder"
>;

/** Whoever has the parcel needn't wait until its courier says so. */
export class ShipmentDeliveryClaimCubit extends OrderAnswerCubit<
  ShipmentDeliveryClaimState,
  Claims
> {
  readonly submit = this.sends(
    () => {
      const { orderId } = this.order;
      return this.answerOnce(
        (order) => (this.isReturn ? order.isReturnShipmentDelivered : order.isShipmentDelivered),
        () =>
          this.isReturn
            ? this.repository.submitReturnShipmentDeliveryClaim(orderId)
            : this.repository.submitShipmentDeliveryClaim(orderId),
      );
    },
    {
      during: () => this.state.copyWith({ isLoadInProgress: true }),
      done: () => this.state.copyWith({ isLoadInProgress: false, claimDeliverySuccess: true }),
      failed: (error) => this.state.copyWith({ isLoadInProgress: false, error }),
    },
  );

  constructor(
    order: OrderBloc,
    private readonly isReturn: boolean,
    repository: Claims = locate("repository"),
  ) {
    super(new ShipmentDeliveryClaimState(), order, repository);
  }
}
