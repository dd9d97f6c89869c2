import type { FastifyInstance, FastifyRequest } from "fastify";
import { addressOf, remember } from "../http/addresses.ts";
import { signedIn } from "../http/caller.ts";
import { fieldsOf, type WithId } from "../http/input.ts";
import { makeMove, movableOrder, tooLate } from "../http/order_moves.ts";
import { ownOrder } from "../http/own.ts";
import { forbidden, invalid, required } from "../http/refusal.ts";
import { showSavedAddress } from "../views/address.ts";
import { parcelLimits, showCourier } from "../views/courier.ts";
import { type Courier, compartments, couriers, destinationOf } from "../world/couriers.ts";
import { newParcel } from "../world/orders.ts";

const path = "/api/payments/orders/:id";

export async function shipping(server: FastifyInstance) {
  server.get<WithId>(`${path}/parcels/issue-voucher/create`, async (request) => {
    const { courier, weight = 0 } = movableOrder(
      request,
      request.params.id,
      "parcels/issue-voucher",
    );
    const hasLockers = courier !== undefined && destinationOf(courier) === "locker";
    return {
      form_fields: {
        compartment_size: {
          required: hasLockers,
          options: Object.entries(compartments).map(([value, measures]) => ({
            value,
            ...measures,
            is_supported: weight <= 5 || value !== "small",
          })),
        },
        parcel_measurement_limits: parcelLimits,
      },
      form_values: { address: showSavedAddress(signedIn(request).address) ?? {} },
    };
  });

  server.post<WithId>(`${path}/parcels/issue-voucher`, async (request) => {
    const { id } = request.params;
    const order = movableOrder(request, id, "parcels/issue-voucher");
    const { courier } = order;
    if (!courier?.isIntegrated) throw forbidden();
    remember(signedIn(request), addressOf(request));
    const { compartment_size: size, dropoff_point_address: dropoffPoint } = fieldsOf(request);
    if (destinationOf(courier) === "locker") {
      order.compartment = compartments[size as keyof typeof compartments];
      if (!order.compartment) throw invalid({ compartment_size: required });
    }
    order.dropoffPoint = dropoffPoint;
    order.parcel = newParcel(courier, `ZV${id}`, true);
    return makeMove(request, id, "parcels/issue-voucher");
  });

  server.get<WithId>(`${path}/parcels/shipping-instructions`, async (request) => {
    const { courier } = ownOrder(request, request.params.id);
    return {
      shipping_instructions: {
        parcel_measurement_limits: parcelLimits,
        show_battery_warning: courier?.isIntegrated ?? false,
        // Lockers read a code from the phone.
        voucher_print_required: courier !== undefined && destinationOf(courier) !== "locker",
      },
    };
  });

  server.post<WithId>(`${path}/parcels/ship`, async (request) => {
    const order = movableOrder(request, request.params.id, "parcels/ship");
    order.parcel = newParcel(courierOf(request, order.courier), trackingNumberOf(request));
    return makeMove(request, order.id, "parcels/ship");
  });

  server.get<WithId>(`${path}/return-parcels/create`, async (request) => {
    movableOrder(request, request.params.id, "return-parcels/ship");
    return { couriers: couriers[request.site.code].map(showCourier(request)) };
  });

  server.post<WithId>(`${path}/return-parcels/ship`, async (request) => {
    const order = movableOrder(request, request.params.id, "return-parcels/ship");
    order.returnParcel = newParcel(courierOf(request), trackingNumberOf(request));
    return makeMove(request, order.id, "return-parcels/ship");
  });

  /** Whoever sent a parcel corrects its number as long as it is on its way. */
  server.post<WithId>(`${path}/shipment/update-shipment-info`, async (request) => {
    const { status, buyer, parcel, returnParcel } = ownOrder(request, request.params.id);
    const isReturn = status === "return_shipment_started";
    const sent = isReturn ? returnParcel : parcel;
    if (!sent || sent.hasVoucher || !status.endsWith("shipment_started")) throw tooLate();
    if (isReturn !== (signedIn(request) === buyer)) throw forbidden();
    sent.trackingNumber = trackingNumberOf(request);
    return { success: true };
  });
}

function trackingNumberOf(request: FastifyRequest): string {
  const number = fieldsOf(request).tracking_number?.trim() ?? "";
  if (/^[A-Za-z0-9-]{6,30}$/.test(number)) return number;
  throw invalid({
    tracking_number: {
      en: "This is not a tracking number",
      el: "Αυτός δεν είναι αριθμός αποστολής",
      bg: "Това не е номер на пратка",
    },
  });
}

/** Gives the courier that the form names, or else the one that was agreed on. */
function courierOf(request: FastifyRequest, agreed?: Courier): Courier {
  const { courier_id: wanted } = fieldsOf(request);
  const courier = couriers[request.site.code].find(({ id }) => id === wanted) ?? agreed;
  if (!courier) throw invalid({ courier_id: required });
  return courier;
}
