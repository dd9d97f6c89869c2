import { path } from "@/packages/zarnel_api/path";
import { RefundRequest } from "../models/refund_request";
import type { ShipmentDetails } from "../models/shipment_details";
import { Translations } from "../models/translation";
import type { ApiParts } from "./api_parts";
import { nothing, recordAt, recordsAt } from "./read";

export const refundsApi = ({ client }: ApiParts) => ({
  getRefundRequest: (orderId: string) =>
    client
      .get(path`/payments/orders/${orderId}/refund-request`)
      .then(recordAt("refund_request", RefundRequest)),

  /** The seller takes the thing back, at this address. */
  submitRefundRequestApproval: (orderId: string, address: ShipmentDetails, message?: string) =>
    client
      .post(path`/payments/orders/${orderId}/refund-request/approve`, {
        body: { message, ...address.toJson() },
      })
      .then(nothing),

  submitRefundRequestRejection: (orderId: string, message: string) =>
    client
      .post(path`/payments/orders/${orderId}/refund-request/reject`, { body: { message } })
      .then(nothing),

  getRefundRequestMessageTranslation: (orderId: string) =>
    client
      .get(path`/payments/orders/${orderId}/refund-request/translate`)
      .then(recordsAt("translations", Translations)),
});
