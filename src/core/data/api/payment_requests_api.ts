import { path } from "@/packages/zarnel_api/path";
import { Conversation } from "../models/conversation";
import { PaymentRequestCreate, type PaymentRequestForm } from "../models/payment_request";
import type { ApiParts } from "./api_parts";
import { recordAt, whole } from "./read";

export const paymentRequestsApi = ({ client }: ApiParts) => ({
  paymentRequestCreate: (bundleId: string, buyerId: string) =>
    client
      .get(path`/bundles/${bundleId}/payment-request/create`, { query: { buyer_id: buyerId } })
      .then(whole(PaymentRequestCreate)),

  /** Gives the conversation in which the buyer finds the request. */
  submitPaymentRequest: (bundleId: string, form: PaymentRequestForm) =>
    client
      .post(path`/bundles/${bundleId}/payment-request`, { body: form })
      .then(recordAt("conversation", Conversation)),
});
