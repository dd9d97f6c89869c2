import { expect, it, vi } from "vitest";
import { RefreshOrder } from "@/app/orders/order_event";
import { sampleOrder } from "@/app/orders/timeline/sample_order";
import { Courier } from "@/core/data/models/courier";
import { ShipmentRequestPendingCubit } from "./shipment_request_pending_cubit";

const courier = new Courier({ id: "13", name: "ELTA", slug: "elta-post", isIntegrated: false });

function open(sending: object, answers: object) {
  const add = vi.fn();
  const order = { orderId: "1", add } as never;
  return { add, cubit: new ShipmentRequestPendingCubit(order, sending, answers as never) };
}

it("sends a number once, although the answer is lost and people tap twice", async () => {
  const registerParcelTrackingNumber = vi.fn().mockRejectedValue(new Error("offline"));
  const fetchOrder = async () => sampleOrder("shipment_started", ["shipment_started"]);
  const { add, cubit } = open({ courier }, { registerParcelTrackingNumber, fetchOrder });
  cubit.updateTrackingNumber(" ");
  await Promise.all([cubit.submitTrackingNumber(), cubit.submitTrackingNumber()]);
  expect(registerParcelTrackingNumber.mock.calls).toEqual([
    ["1", { courierId: "13", trackingNumber: " ", isReturn: false }],
  ]);
  expect(add.mock.calls).toEqual([[new RefreshOrder()]]);
  expect(cubit.state).toMatchObject({ isSubmittingTrackingNumber: false, trackingNumber: " " });
  expect(cubit.state.error).toBeDefined();
  await cubit.submitTrackingNumber();
  expect(cubit.state).toMatchObject({ isTrackingNumberSubmitted: true, error: undefined });
  expect(registerParcelTrackingNumber).toHaveBeenCalledTimes(1);
});

it("lets the buyer choose who brings a return, and look for couriers again", async () => {
  const getCouriersForReturningParcel = vi
    .fn()
    .mockRejectedValueOnce(new Error("offline"))
    .mockResolvedValue([courier]);
  const { cubit } = open({ isReturn: true }, { getCouriersForReturningParcel });
  await vi.waitFor(() => expect(cubit.state.couriersFailure).toBeDefined());
  await cubit.getAvailableCouriers();
  expect(cubit.state).toMatchObject({ availableCouriers: [courier], couriersFailure: undefined });
  cubit.updateTrackingNumber("RT123456");
  expect(cubit.state.shipmentDetailsFilled).toBe(false);
  cubit.updateCourier(courier);
  expect(cubit.state.shipmentDetailsFilled).toBe(true);
});
