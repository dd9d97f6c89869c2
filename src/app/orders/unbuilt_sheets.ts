import type { Order } from "@/core/data/models/order";

// Sheets of other features that are still to come. Each is asked for in its place already and shows nothing.

/** Whoever received a parcel approves what is in it, or doesn't. */
export const ReviewShipmentPage = { show: (_order: Order, _isReturn: boolean) => {} };

/** Why the buyer wants the money back, and what the seller said to it. */
export const RefundRequestInfoModal = { show: (_order: Order, _isSeller: boolean) => {} };
