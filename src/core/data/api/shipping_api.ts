import { path } from "@/packages/zarnel_api/path";
import { Courier } from "../models/courier";
import type { ParcelSize } from "../models/parcel";
import type { ShipmentDetails } from "../models/shipment_details";
import { IssueVoucherCreate, ShippingInstructions } from "../models/voucher";
import { type ApiParts, outsideTimeout } from "./api_parts";
import { done, nothing, recordAt, recordsAt, whole } from "./read";

interface Voucher {
  readonly sender: ShipmentDetails;
  readonly compartmentSize?: ParcelSize;
  /** The seller leaves the parcel at this office. */
  readonly dropoffPoint?: { readonly id: string; readonly address: string };
}

/** A parcel travels to the buyer or, as a return, back to the seller. */
interface Direction {
  readonly isReturn: boolean;
}

interface Tracking extends Direction {
  readonly courierId: string;
  readonly trackingNumber: string;
}

export const shippingApi = ({ client }: ApiParts) => ({
  fetchShippingInstructions: (orderId: string) =>
    client
      .get(path`/payments/orders/${orderId}/parcels/shipping-instructions`)
      .then(recordAt("shipping_instructions", ShippingInstructions)),

  issueVoucherCreate: (orderId: string) =>
    client
      .get(path`/payments/orders/${orderId}/parcels/issue-voucher/create`)
      .then(whole(IssueVoucherCreate)),

  issueVoucher: (orderId: string, { sender, compartmentSize, dropoffPoint }: Voucher) =>
    client
      .post(path`/payments/orders/${orderId}/parcels/issue-voucher`, {
        timeout: outsideTimeout,
        body: {
          ...sender.toJson(),
          compartment_size: compartmentSize,
          dropoff_point_id: dropoffPoint?.id,
          dropoff_point_address: dropoffPoint?.address,
        },
      })
      .then(nothing),

  cancelShipmentVoucher: (orderId: string) =>
    client.post(path`/payments/orders/${orderId}/shipment-voucher/cancel`).then(nothing),

  /** The sender has brought the parcel to a courier without the marketplace's help. */
  registerParcelTrackingNumber: (
    orderId: string,
    { courierId, trackingNumber, isReturn }: Tracking,
  ) =>
    client
      .post(path`/payments/orders/${orderId}/${isReturn ? "return-parcels" : "parcels"}/ship`, {
        body: { tracking_number: trackingNumber, courier_id: courierId },
      })
      .then(nothing),

  updateTrackingNumber: (orderId: string, trackingNumber?: string) =>
    client
      .post(path`/payments/orders/${orderId}/shipment/update-shipment-info`, {
        body: { tracking_number: trackingNumber },
      })
      .then(nothing),

  getCouriersForReturningParcel: (orderId: string) =>
    client
      .get(path`/payments/orders/${orderId}/return-parcels/create`)
      .then(recordsAt("couriers", Courier)),

  /** The seller won't ship. */
  rejectShipmentRequest: (orderId: string) =>
    client.post(path`/payments/orders/${orderId}/shipment-request/reject`).then(nothing),

  /** The receiver is content with what came. */
  postShipmentApproval: (orderId: string, { isReturn }: Direction) =>
    client
      .post(path`/payments/orders/${orderId}/${isReturn ? "return" : "shipment"}/approve`)
      .then(done),

  /** The buyer wants the money back, or the seller disputes what came back. */
  postShipmentRejection: (orderId: string, message: string, { isReturn }: Direction) => {
    const rejection = isReturn
      ? path`/payments/orders/${orderId}/return/dispute`
      : path`/payments/orders/${orderId}/shipment/reject`;
    return client.post(rejection, { body: { message } }).then(done);
  },

  /** The buyer says that the parcel has arrived. */
  submitShipmentDeliveryClaim: (orderId: string) =>
    client.post(path`/payments/orders/${orderId}/shipment/claim`).then(nothing),

  /** The seller says that the returned parcel has arrived. */
  submitReturnShipmentDeliveryClaim: (orderId: string) =>
    client.post(path`/payments/orders/${orderId}/return/claim`).then(nothing),
});
