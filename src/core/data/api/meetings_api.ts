import { path } from "@/packages/zarnel_api/path";
import type { ApiParts } from "./api_parts";
import { done, nothing } from "./read";

export const meetingsApi = ({ client }: ApiParts) => ({
  startMeetInPerson: (orderId: string) =>
    client.post(path`/payments/orders/${orderId}/meeting/start`).then(nothing),

  /** The buyer gets more time to look at the thing. */
  restartMeetInPerson: (orderId: string) =>
    client.post(path`/payments/orders/${orderId}/meeting/restart`).then(nothing),

  /** The seller won't come. */
  cancelMeetInPerson: (orderId: string) =>
    client.post(path`/payments/orders/${orderId}/meeting/cancel`).then(nothing),

  /** The buyer won't come. */
  rejectMeetInPerson: (orderId: string) =>
    client.post(path`/payments/orders/${orderId}/meeting/reject`).then(nothing),

  acceptMeetInPersonItem: (orderId: string) =>
    client.post(path`/payments/orders/${orderId}/meeting-item/approve`).then(nothing),

  rejectMeetInPersonItem: (orderId: string) =>
    client.post(path`/payments/orders/${orderId}/meeting-item/reject`).then(nothing),

  /** One of the two disagrees with what the other said about the meeting. */
  postMeetInPersonDispute: (orderId: string, message?: string) =>
    client
      .post(path`/payments/orders/${orderId}/meeting-dispute`, { body: { message } })
      .then(done),
});
