/*
 * Shows the order timeline in many states side by side, for either role, without asking a server.
 * A table pairs each status with the events that came before it; the gallery turns each row into a
 * sample order and renders a TimelineList for it. Each sample has its own containers, built around
 * that order. The button at the top switches the role for all samples at once.
 */
import { useState } from "react";
import { PaymentProfileCubit } from "@/app/payment/profile/payment_profile_cubit";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import type { Order } from "@/core/data/models/order";
import type { Repository } from "@/core/data/repository/repository";
import { Provide, provide } from "@/packages/bloc/provide";
import { SecondaryButton } from "@/packages/zarnel_ui/buttons/secondary_button";
import { Sample } from "@/packages/zarnel_ui/gallery/sample";
import { MeetInPersonCubit } from "./meeting/meet_in_person_cubit";
import { OrderBloc } from "./order_bloc";
import { ShipmentRequestPendingCubit } from "./shipping/by_hand/shipment_request_pending_cubit";
import { sampleOrder } from "./timeline/sample_order";
import type { Role } from "./timeline/timeline";
import { TimelineList } from "./timeline/timeline_list";

/**
 * Each history extends an earlier one, with the events separated by spaces and the oldest first.
 * So delivered reads "payment_received order_request_approved shipment_delivered". A change to one
 * of these constants reaches all those built on it.
 */
const paid = "payment_received";
const accepted = `${paid} order_request_approved`;
const delivered = `${accepted} shipment_delivered`;
const refundAsked = `${delivered} refund_requested`;
const returned = `${refundAsked} refund_request_approved return_shipment_requested`;
/**
 * Used for meetings, where the shipment events follow directly on the approval.
 */
const met = `${accepted} shipment_created shipment_started`;

/** Every state in which somebody can find an order, after what led there. */
const states = {
  SHIPMENT: [
    ["payment_requested"],
    ["payment_pending_authorization"],
    ["payment_attempt_failed"],
    ["payment_request_expired", "payment_request_expired"],
    ["payment_request_cancelled", "payment_request_cancelled"],
    ["payment_request_rejected", "payment_request_rejected"],
    ["payment_partially_received", paid],
    ["payment_received", paid],
    ["order_requested", paid],
    ["order_request_rejected", `${paid} order_request_rejected`],
    ["order_request_expired", `${paid} order_request_expired`],
    ["shipment_requested", accepted],
    ["shipment_request_rejected", `${accepted} shipment_request_rejected`],
    ["shipment_request_expired", `${accepted} shipment_request_expired`],
    ["shipment_creation_requested", accepted],
    ["shipment_created", accepted],
    ["shipment_creation_cancelled", `${accepted} shipment_creation_cancelled`],
    ["shipment_creation_rejected", `${accepted} shipment_creation_rejected`],
    ["shipment_creation_expired", `${accepted} shipment_creation_expired`],
    ["shipment_started", accepted],
    ["shipment_delivery_failed", `${accepted} shipment_delivery_failed`],
    ["shipment_delivered", delivered],
    ["payment_released", `${delivered} shipment_approved payment_released`],
    ["payment_released", `${delivered} shipment_approval_expired payment_released`],
    ["refund_requested", refundAsked],
    ["refund_request_disputed", `${refundAsked} refund_request_disputed`],
    ["refund_request_disputed", `${refundAsked} refund_request_expired refund_request_disputed`],
    ["return_shipment_requested", returned],
    ["payment_released", `${returned} return_shipment_request_expired payment_released`],
    ["return_shipment_started", returned],
    ["return_shipment_delivered", `${returned} return_shipment_delivered`],
    [
      "return_shipment_disputed",
      `${returned} return_shipment_delivery_failed return_shipment_disputed`,
    ],
    ["return_shipment_disputed", `${returned} return_shipment_delivered return_shipment_disputed`],
    [
      "partial_refund_issued",
      `${returned} return_shipment_delivered return_shipment_approved partial_refund_issued`,
    ],
    [
      "partial_refund_issued",
      `${returned} return_shipment_delivered return_shipment_approval_expired partial_refund_issued`,
    ],
    ["full_refund_issued", `${refundAsked} dispute_won_by_buyer full_refund_issued`],
    ["partial_payment_released", `${refundAsked} dispute_won_by_seller partial_payment_released`],
    ["unexpected_error_occured", paid],
    ["a_status_of_the_future", paid],
  ],
  MEETING: [
    ["payment_requested"],
    ["order_requested", paid],
    ["order_request_rejected", `${paid} order_request_rejected`],
    ["shipment_created", accepted],
    ["shipment_creation_cancelled", `${accepted} shipment_creation_cancelled`],
    ["shipment_creation_rejected", `${accepted} shipment_creation_rejected`],
    ["shipment_creation_expired", `${accepted} shipment_creation_expired`],
    ["shipment_started", met],
    ["shipment_delivered", `${met} shipment_delivered`],
    ["shipment_delivery_failed", `${met} shipment_delivery_failed`],
    ["shipment_disputed", `${met} shipment_delivered`],
    ["payment_released", `${met} shipment_delivered shipment_approved payment_released`],
  ],
} as const;

/**
 * The role lives only here and goes straight to TimelineList, so the samples don't depend on which
 * user the bloc has.
 */
export function OrdersGallery() {
  const [role, setRole] = useState<Role>("buyer");
  const other = role === "buyer" ? "seller" : "buyer";
  return (
    <>
      <SecondaryButton.outlined label={`As the ${other} sees it`} onPress={() => setRole(other)} />
      {Object.entries(states).flatMap(([delivery, rows]) =>
        rows.map(([status, history = ""]) => {
          // The history is part of the name because a status can occur several times:
          // payment_released stands in three rows for shipments. Since the name is also used in
          // the key, two rows with the same delivery, status and history would clash.
          const name = `${delivery} ${status} ${history}`;
          // For a meeting the courier is set to null; for a shipment the spread of false adds
          // nothing, and the courier of the sample order stays. A review is pending only once the
          // payment is released.
          const order = sampleOrder(status, history.split(" ").filter(Boolean), {
            delivery_method: delivery,
            ...(delivery === "MEETING" && { courier: null }),
            user_review_request: { id: "1", is_pending: status === "payment_released" },
          });
          // With the role in the key, switching it mounts every sample anew, so nothing that was
          // pressed or opened as the buyer is left over for the seller.
          return (
            <Sample key={`${role} ${name}`} name={name}>
              <Provide all={() => containersOf(order)}>
                <TimelineList order={order} role={role} />
              </Provide>
            </Sample>
          );
        }),
      )}
    </>
  );
}

/** The marketplace isn't asked for an order that doesn't exist. */
const containersOf = (order: Order) => [
  provide(OrderBloc, () => {
    // Only fetchOrder exists on this object, and it hands back the same order, so a refresh ends
    // in the state the sample started with. The cast hides the other methods from the compiler; a
    // sample that comes to need one must have it added here.
    const repository = { fetchOrder: async () => order } as unknown as Repository;
    // The user is an empty object without an id, so isBuyer and isSeller of the bloc's state say
    // nothing useful here. The order is passed as the preview as well, so it is there from the
    // start.
    return new OrderBloc(order.id, {} as AuthenticatedUser, order, { repository });
  }),
  provide(MeetInPersonCubit, (read) => new MeetInPersonCubit(read(OrderBloc))),
  provide(ShipmentRequestPendingCubit, (read) => new ShipmentRequestPendingCubit(read(OrderBloc))),
  provide(PaymentProfileCubit, () => new PaymentProfileCubit()),
];
