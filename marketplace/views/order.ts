import type { FastifyRequest } from "fastify";
import { signedLink } from "../http/signed_links.ts";
import { channelOfOrder } from "../world/channels.ts";
import { durations } from "../world/order_states.ts";
import { creditOf, isActive, type Order, roleIn, totalOf, waitsFor } from "../world/orders.ts";
import type { Address } from "../world/people.ts";
import { showBundle } from "./bundle.ts";
import { showChannel } from "./channel.ts";
import { addressOfCourier, showCourier } from "./courier.ts";
import { showUser } from "./user.ts";

export function showOrderInList(request: FastifyRequest, order: Order) {
  const { id, bundle, buyer, courier, parcel, returnParcel } = order;
  return {
    id,
    url: `${request.base}/payments/orders/${id}`,
    status: order.status,
    status_preview: previewOf(request, order),
    is_active: isActive(order),
    created_at: order.createdAt.toISOString(),
    expires_at: order.expiresAt?.toISOString() ?? null,
    seller: showUser(request, bundle.seller),
    buyer: showUser(request, buyer),
    purchase_amount: order.purchaseAmount,
    shipping_cost: order.shippingCost,
    service_fee: order.serviceFee,
    total_cost: totalOf(order),
    seller_credited_amount: creditOf(order),
    courier: courier ? showCourier(request)(courier) : null,
    delivery_address: showAddress(order.deliveryAddress, order.dropoffPoint),
    return_address: showAddress(order.returnAddress),
    shipment_parcel: showParcel(request, order, parcel, "shipment_started"),
    return_parcel: showParcel(request, order, returnParcel, "return_shipment_started"),
    user_review_request: showReviewRequest(request, order),
    item_bundle: showBundle(request, bundle),
  };
}

export function showOrder(request: FastifyRequest, order: Order) {
  const { compartment, courier, delivery, expiresAt, history, returnParcel, weight } = order;
  const now = request.server.world.clock.now();
  return {
    ...showOrderInList(request, order),
    status_history: Object.fromEntries([...history].map((status) => [status, true])),
    expiration_durations: durations,
    delivery_method: delivery,
    voucher_mode: courier ? (courier.isIntegrated ? "INTEGRATED" : "MANUAL") : null,
    expires_in_seconds: expiresAt
      ? Math.max(0, Math.round((expiresAt.getTime() - now.getTime()) / 1000))
      : null,
    refunded_at: order.refundedAt?.toISOString() ?? null,
    return_courier: returnParcel ? showCourier(request)(returnParcel.courier) : null,
    is_free_promo: false,
    channel: showChannel(channelOfOrder(order)),
    parcel_details: weight ? { weight, ...compartment, is_cross_border: goesAbroad(order) } : null,
    has_receipt: history.has("payment_released"),
  };
}

const goesAbroad = ({ bundle, deliveryAddress }: Order) =>
  deliveryAddress !== undefined &&
  deliveryAddress.country.toLowerCase() !== bundle.listings[0].site;

function previewOf(request: FastifyRequest, order: Order) {
  const { status } = order;
  if (status.endsWith("_disputed")) return "in_dispute";
  if (isActive(order)) return waitsFor(order, request.person) ? "action_required" : "pending";
  return status.endsWith("payment_released") ? "done" : "failed";
}

function showAddress(address: Address | undefined, dropoffPoint?: string) {
  if (!address) return null;
  return {
    first_name: address.firstName,
    last_name: address.lastName,
    line_1: address.line1,
    line_2: address.line2 || null,
    city: address.city,
    postal_code: address.postalCode,
    country: address.country,
    phone: address.phone,
    delivery_point_address: address.point?.address ?? null,
    dropoff_point_address: dropoffPoint ?? null,
  };
}

function showParcel(
  request: FastifyRequest,
  { id, history }: Order,
  parcel: Order["parcel"],
  start: string,
) {
  if (!parcel) return null;
  const { courier, trackingNumber, hasVoucher } = parcel;
  return {
    tracking_number: trackingNumber,
    courier_tracking_url: addressOfCourier(request, courier),
    voucher_url: hasVoucher ? signedLink(request, `/papers/${id}/voucher`) : null,
    // The courier tells nothing of a parcel that somebody sends without the marketplace.
    has_started: hasVoucher && history.has(start),
  };
}

/** The request has its order's id, for both partners. */
function showReviewRequest({ base, person }: FastifyRequest, order: Order) {
  const role = roleIn(order, person);
  if (!role || order.status !== "payment_released") return null;
  return {
    id: order.id,
    url: `${base}/user/review-requests/${order.id}`,
    is_pending: !order.reviews?.[role],
  };
}
