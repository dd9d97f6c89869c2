import type { Conversation } from "@/core/data/models/conversation";
import type { Courier } from "@/core/data/models/courier";
import { MoneyAmount } from "@/core/data/models/money_amount";
import type { PaymentRequestCreate } from "@/core/data/models/payment_request";
import { type News, Value } from "@/packages/equality/value";
import type { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import type { FormErrors } from "../paying/paying_state";
import type { DeliveryOption } from "./delivery_options";

export class PaymentRequestCreateState extends Value {
  static override readonly toldOnce: News<PaymentRequestCreateState> = [
    "errors",
    "activeOrderId",
    "conversation",
  ];

  readonly initializing: boolean = true;
  readonly isSubmiting: boolean = false;
  readonly paymentRequestCreate?: PaymentRequestCreate;
  /** The price that the two agreed on. */
  readonly itemAmount?: MoneyAmount;
  readonly deliveryMethod?: DeliveryOption;
  readonly courier?: Courier;
  /** The value of a class of weight. */
  readonly weight?: number;
  readonly shipmentAmount?: MoneyAmount;
  readonly errors?: FormErrors;
  readonly error?: ApiResponseException;
  /** Set when the buyer has an order of this already. */
  readonly activeOrderId?: string;
  /** The buyer finds the request in this conversation. */
  readonly conversation?: Conversation;

  /** Only the seller's own price counts here, since the buyer pays the marketplace's couriers. */
  get shipmentCosts(): MoneyAmount | undefined {
    return this.deliveryMethod === "manualShipment" ? this.shipmentAmount : undefined;
  }

  get totalAmount(): MoneyAmount {
    const { itemAmount, shipmentCosts } = this;
    return MoneyAmount.fromCents((itemAmount?.finalCost ?? 0) + (shipmentCosts?.finalCost ?? 0));
  }
}
