import { RequestCubit } from "@/core/containers/request_cubit";
import type { Courier } from "@/core/data/models/courier";
import { DeliveryMethod } from "@/core/data/models/delivery_method";
import type { MoneyAmount } from "@/core/data/models/money_amount";
import { typedAmount } from "@/core/data/models/number_formats";
import type { MeasurementOption } from "@/core/data/models/parcel";
import { PaymentRequestForm } from "@/core/data/models/payment_request";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import {
  ActiveOrderException,
  type ApiResponseException,
} from "@/packages/zarnel_api/api_exception";
import { type DeliveryOption, goesByWeight, optionOf } from "./delivery_options";
import { PaymentRequestCreateState } from "./payment_request_create_state";
import { paymentRequestErrors } from "./payment_request_errors";

export class PaymentRequestCreateCubit extends RequestCubit<PaymentRequestCreateState> {
  readonly getPaymentRequestCreateData = this.loads(
    () => this.repository.paymentRequestCreate(this.bundleId, this.buyerId),
    {
      during: () => new PaymentRequestCreateState(),
      done: (paymentRequestCreate) => {
        const { defaultPurchaseAmount, parcelMeasurements } = paymentRequestCreate.formValues;
        return this.state.copyWith({
          initializing: false,
          paymentRequestCreate,
          itemAmount: defaultPurchaseAmount,
          weight: parcelMeasurements?.weight,
        });
      },
      failed: (error) => this.failed(error),
    },
  );

  readonly submitPaymentRequest = this.sends(() => this.send(), {
    during: () => this.state.copyWith({ isSubmiting: true }),
    done: (conversation) => this.state.copyWith({ isSubmiting: false, conversation }),
    failed: (error) => this.failed(error),
  });

  constructor(
    private readonly bundleId: string,
    private readonly buyerId: string,
    private readonly repository: Pick<
      Repository,
      "paymentRequestCreate" | "submitPaymentRequest"
    > = locate("repository"),
  ) {
    super(new PaymentRequestCreateState());
    void this.getPaymentRequestCreateData();
  }

  updatePrice(text: string): void {
    const amount = readAmount(text);
    if (amount !== "unreadable") this.emit(this.state.copyWith({ itemAmount: amount }));
  }

  /** Choosing to meet leaves the courier as it was. */
  updateDeliveryMethod(deliveryMethod: DeliveryOption): void {
    if (deliveryMethod === this.state.deliveryMethod) return;
    if (deliveryMethod === "meetInPerson") {
      this.emit(this.state.copyWith({ deliveryMethod, shipmentAmount: undefined }));
      return;
    }
    const { couriers = [] } = this.state.paymentRequestCreate?.formFields ?? {};
    const isIntegrated = deliveryMethod !== "manualShipment";
    const courier = couriers.find(
      (each) => optionOf(each) === deliveryMethod && each.isIntegrated === isIntegrated,
    );
    if (courier) this.choose(deliveryMethod, courier);
  }

  /** The courier is one of those that the seller pays. */
  updateCourier(courier: Courier): void {
    if (courier.id !== this.state.courier?.id) this.choose("manualShipment", courier);
  }

  updateWeight({ value: weight, cost: shipmentAmount }: MeasurementOption): void {
    this.emit(this.state.copyWith({ weight, shipmentAmount }));
  }

  updateShipmentCost(text: string): void {
    const amount = readAmount(text);
    if (amount !== "unreadable") this.emit(this.state.copyWith({ shipmentAmount: amount }));
  }

  private choose(deliveryMethod: DeliveryOption, courier: Courier): void {
    const shipmentAmount = costByWeight(courier, this.state.weight);
    this.emit(this.state.copyWith({ deliveryMethod, courier, shipmentAmount }));
  }

  private send() {
    const errors = paymentRequestErrors(this.state);
    this.emit(this.state.copyWith({ errors, error: undefined }));
    if (Object.keys(errors).length > 0) return undefined;
    const { courier, itemAmount, deliveryMethod, shipmentAmount, weight } = this.state;
    const isMeeting = deliveryMethod === "meetInPerson";
    const form = new PaymentRequestForm({
      courierId: courier?.id,
      buyerId: this.buyerId,
      purchaseAmount: itemAmount,
      deliveryMethod: isMeeting ? DeliveryMethod.meeting : DeliveryMethod.shipment,
      shippingCost: shipmentAmount,
      weight,
    });
    return this.repository.submitPaymentRequest(this.bundleId, form);
  }

  private failed(error: ApiResponseException): PaymentRequestCreateState {
    const { courier, ...errors } = error.failure.errors;
    return this.state.copyWith({
      initializing: false,
      isSubmiting: false,
      error,
      // The server has two names for the field.
      errors: courier ? { courier_id: courier, ...errors } : errors,
      activeOrderId: error instanceof ActiveOrderException ? error.orderId : undefined,
    });
  }
}

/** Gives nothing for an empty text. */
const readAmount = (text: string) =>
  text === "" ? undefined : (typedAmount(text) ?? "unreadable");

function costByWeight(courier: Courier, weight: number | undefined): MoneyAmount | undefined {
  if (!goesByWeight(courier)) return undefined;
  return courier.getWeightOptions()?.getOptionByValue(weight)?.cost;
}
