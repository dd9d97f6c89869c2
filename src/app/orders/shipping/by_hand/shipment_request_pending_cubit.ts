import type { Courier } from "@/core/data/models/courier";
import type { Order } from "@/core/data/models/order";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { ApiFailure } from "@/packages/zarnel_api/api_failure";
import { OrderAnswerCubit } from "../../order_answer_cubit";
import type { OrderBloc } from "../../order_bloc";

export class ShipmentRequestPendingState extends Value {
  static override readonly toldOnce: News<ShipmentRequestPendingState> = [
    "isShipmentRejected",
    "isTrackingNumberSubmitted",
    "error",
  ];

  /** A seller has two steps: what to do, and the parcel's number. */
  readonly step: number = 0;
  /** The number as it was typed. Only the server knows what is one. */
  readonly trackingNumber: string = "";
  readonly courier?: Courier;
  /** Couriers that may bring a return. */
  readonly availableCouriers: readonly Courier[] = [];
  readonly isLoadingAvailableCouriers: boolean = false;
  readonly couriersFailure?: ApiFailure;
  readonly isRejectingShipment: boolean = false;
  readonly isShipmentRejected?: boolean;
  readonly isSubmittingTrackingNumber: boolean = false;
  readonly isTrackingNumberSubmitted?: boolean;
  readonly error?: ApiResponseException;

  get shipmentDetailsFilled(): boolean {
    return this.trackingNumber !== "" && this.courier !== undefined;
  }

  get isCurrentStepComplete(): boolean {
    return this.step === 0 || this.shipmentDetailsFilled;
  }
}

interface Sending {
  /** The courier that was agreed on. */
  readonly courier?: Courier;
  /** Set when the buyer sends the thing back. */
  readonly isReturn?: boolean;
}

type Parcels = Pick<
  Repository,
  | "rejectShipmentRequest"
  | "registerParcelTrackingNumber"
  | "updateTrackingNumber"
  | "getCouriersForReturningParcel"
  | "fetchOrder"
>;

export class ShipmentRequestPendingCubit extends OrderAnswerCubit<
  ShipmentRequestPendingState,
  Parcels
> {
  /** The seller won't send the thing after all. */
  readonly rejectShipmentRequest = this.sends(
    () =>
      this.answerOnce(
        (order) => order.isShipmentRequestRejected,
        () => this.repository.rejectShipmentRequest(this.order.orderId),
      ),
    {
      during: () => this.state.copyWith({ isRejectingShipment: true }),
      done: () => this.state.copyWith({ isRejectingShipment: false, isShipmentRejected: true }),
      failed: (error) => this.state.copyWith({ isRejectingShipment: false, error }),
    },
  );

  /** The parcel is with the courier. A number that was taken already may have been corrected since. */
  readonly submitTrackingNumber = this.sendsTrackingNumber(({ courier, trackingNumber }) => {
    if (!courier) return undefined;
    const { orderId } = this.order;
    const { isReturn = false } = this.sending;
    const numberIn = (order?: Order) =>
      (isReturn ? order?.returnParcel : order?.shipmentParcel)?.trackingNumber;
    return this.answerOnce(
      (order) => numberIn(order) === trackingNumber,
      (order) =>
        numberIn(order)
          ? this.repository.updateTrackingNumber(orderId, trackingNumber)
          : this.repository.registerParcelTrackingNumber(orderId, {
              courierId: courier.id,
              trackingNumber,
              isReturn,
            }),
    );
  });

  /** The seller had mistyped the number. */
  readonly editTrackingNumber = this.sendsTrackingNumber(({ trackingNumber }) =>
    this.thenRefreshes(this.repository.updateTrackingNumber(this.order.orderId, trackingNumber)),
  );

  readonly getAvailableCouriers = this.loads(
    () => this.repository.getCouriersForReturningParcel(this.order.orderId),
    {
      during: () =>
        this.state.copyWith({ isLoadingAvailableCouriers: true, couriersFailure: undefined }),
      done: (availableCouriers) =>
        this.state.copyWith({ isLoadingAvailableCouriers: false, availableCouriers }),
      failed: ({ failure: couriersFailure }) =>
        this.state.copyWith({ isLoadingAvailableCouriers: false, couriersFailure }),
    },
  );

  constructor(
    order: OrderBloc,
    private readonly sending: Sending = {},
    repository: Parcels = locate("repository"),
  ) {
    const { courier } = sending;
    super(new ShipmentRequestPendingState().copyWith({ courier }), order, repository);
    if (sending.isReturn) void this.getAvailableCouriers();
  }

  updateTrackingNumber(trackingNumber: string): void {
    this.emit(this.state.copyWith({ trackingNumber }));
  }

  updateCourier(courier: Courier): void {
    this.emit(this.state.copyWith({ courier }));
  }

  goToStep(step: number): void {
    this.emit(this.state.copyWith({ step }));
  }

  private sendsTrackingNumber(
    request: (state: ShipmentRequestPendingState) => Promise<void> | undefined,
  ) {
    return this.sends(() => request(this.state), {
      during: () => this.state.copyWith({ isSubmittingTrackingNumber: true }),
      done: () =>
        this.state.copyWith({
          isSubmittingTrackingNumber: false,
          isTrackingNumberSubmitted: true,
        }),
      failed: (error) => this.state.copyWith({ isSubmittingTrackingNumber: false, error }),
    });
  }
}
