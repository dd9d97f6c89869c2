import { ApiResponseException } from "@/packages/zarnel_api/api_exception";
import { path } from "@/packages/zarnel_api/path";
import type { RemoteResponse } from "@/packages/zarnel_api/remote_response";
import type { BrowserConfig } from "../models/browser_config";
import { CheckoutCreateResult } from "../models/checkout";
import type { MoneyAmount } from "../models/money_amount";
import { AcceptPaymentResult, CreatePaymentDetails } from "../models/payment";
import type { PaymentMethodDetails } from "../models/payment_method";
import { withoutBlanks } from "../models/postal_code";
import type { ShipmentDetails } from "../models/shipment_details";
import { type ApiParts, outsideTimeout } from "./api_parts";
import { nothing, whole } from "./read";

interface Payment {
  readonly paymentMethod: PaymentMethodDetails;
  readonly browserConfig: BrowserConfig;
  /** Comes from strong access authentication, once the server has demanded it. */
  readonly saa?: string;
}

interface DeliveredPayment extends Payment {
  readonly shipmentDetails: ShipmentDetails;
  /** The buyer picks the parcel up at this locker or office. */
  readonly deliveryPoint?: { readonly id: string; readonly address: string };
}

interface Purchase extends DeliveredPayment {
  readonly courierSlug?: string;
  /** The total that the buyer saw. */
  readonly totalCost: MoneyAmount;
}

const paid = ({ paymentMethod, browserConfig, saa }: Payment) => ({
  payment_method: paymentMethod.toMap(),
  browser_info: browserConfig.toJson(),
  saa,
});

const delivered = ({ shipmentDetails, deliveryPoint, ...payment }: DeliveredPayment) => ({
  ...paid(payment),
  ...shipmentDetails.toJson(),
  delivery_point_id: deliveryPoint?.id,
  delivery_point_address: deliveryPoint?.address,
});

/** A purchase that has failed without an order is none; an order tells itself what became of its payment. */
function purchase(response: RemoteResponse): AcceptPaymentResult {
  const result = whole(AcceptPaymentResult)(response);
  const { success, redirectUrl, orderId } = result;
  if (success !== false || redirectUrl || orderId) return result;
  throw new ApiResponseException({ request: response.request, response });
}

/** Paying. Whoever doesn't learn what became of a payment has to look up the order, not to pay again. */
export const paymentsApi = ({ client }: ApiParts) => ({
  /** Fails with an `ActiveOrderException` for whoever is buying the listing already. */
  createBuyItNow: (itemId: string) =>
    client
      .get(path`/items/${itemId}/buy/create`, { acceptRedirects: true })
      .then(whole(CheckoutCreateResult)),

  buyItNowPaymentRequest: (itemId: string, { courierSlug, totalCost, ...payment }: Purchase) =>
    client
      .post(path`/items/${itemId}/buy`, {
        timeout: outsideTimeout,
        body: {
          ad_id: itemId,
          ...delivered(payment),
          total_cost: totalCost.finalCost,
          courier_slug: courierSlug,
        },
      })
      .then(purchase),

  /** The order began with a seller's payment request. */
  createPaymentDetails: (orderId: string, country: string, postalCode?: string) =>
    client
      .get(path`/payments/orders/${orderId}/payment/create`, {
        query: { postal_code: postalCode && withoutBlanks(postalCode), country },
      })
      .then(whole(CreatePaymentDetails)),

  acceptPaymentRequest: (orderId: string, payment: DeliveredPayment) =>
    client
      .post(path`/payments/orders/${orderId}/payment-request/accept`, {
        timeout: outsideTimeout,
        body: delivered(payment),
      })
      .then(whole(AcceptPaymentResult)),

  createRetryPaymentDetails: (orderId: string) =>
    client
      .get(path`/payments/orders/${orderId}/payment-failed/create`)
      .then(whole(CreatePaymentDetails)),

  retryFailedPaymentRequest: (orderId: string, payment: Payment) =>
    client
      .post(path`/payments/orders/${orderId}/payment-failed/retry`, {
        timeout: outsideTimeout,
        body: paid(payment),
      })
      .then(whole(AcceptPaymentResult)),

  /** Tells what became of a payment for which the bank asked who is paying. */
  authorizePaymentRequest: (orderId: string) =>
    client
      .get(path`/payments/orders/${orderId}/payment/determine-result`)
      .then(whole(AcceptPaymentResult)),

  /** The buyer declines. */
  rejectPaymentRequest: (orderId: string) =>
    client.post(path`/payments/orders/${orderId}/payment-request/reject`).then(nothing),

  /** The seller withdraws it. */
  cancelPaymentRequest: (orderId: string) =>
    client.post(path`/payments/orders/${orderId}/payment-request/cancel`).then(nothing),
});
