import { expect, it, vi } from "vitest";
import { Courier } from "@/core/data/models/courier";
import { eventually } from "@/core/testing/eventually";
import { RefreshOrder } from "../../order_event";
import { sampleOrder } from "../../timeline/sample_order";
import { ShipmentRequestPendingCubit } from "./shipment_request_pending_cubit";

const courier = new Courier({ id: "13", name: "ELTA", slug: "elta-post", isIntegrated: false });

function open(sending: object, answers: object) {
  const add = vi.fn();
  const order = { orderId: "1", add } as never;
  return { add, cubit: new ShipmentRequestPendingCubit(order, sending, answers as never) };
}

const withParcel = (parcel: string, trackingNumber: string) =>
  sampleOrder("shipment_started", [], {
    shipment_parcel: null,
    return_parcel: null,
    [parcel]: { tracking_number: trackingNumber, has_started: false },
  });

it("sends a number once, although the answer is lost and people tap twice", async () => {
  const registerParcelTrackingNumber = vi.fn().mockRejectedValue(new Error("offline"));
  const fetchOrder = async () => withParcel("shipment_parcel", " ");
  const { add, cubit } = open({ courier }, { registerParcelTrackingNumber, fetchOrder });
  cubit.updateTrackingNumber(" ");
  await Promise.all([cubit.submitTrackingNumber(), cubit.submitTrackingNumber()]);
  expect(registerParcelTrackingNumber.mock.calls).toEqual([
    ["1", { courierId: "13", trackingNumber: " ", isReturn: false }],
  ]);
  expect(add.mock.calls).toEqual([[new RefreshOrder()]]);
  expect(cubit.state).toMatchObject({
    isSubmittingTrackingNumber: false,
    isTrackingNumberSubmitted: true,
    trackingNumber: " ",
    error: undefined,
  });
});

it.each([
  ["a seller's number", false, "shipment_parcel", true],
  ["a buyer's number", true, "return_parcel", true],
  ["a number that never arrived", true, "shipment_parcel", false],
])(
  "sends the correction of %s, although an answer was lost",
  async (_, isReturn, parcel, isTaken) => {
    const register = vi
      .fn()
      .mockRejectedValueOnce(new Error("offline"))
      .mockResolvedValue(undefined);
    const updateTrackingNumber = vi.fn().mockResolvedValue(undefined);
    const { cubit } = open(
      { courier, isReturn },
      {
        registerParcelTrackingNumber: register,
        updateTrackingNumber,
        fetchOrder: async () => withParcel(parcel, "RT12345"),
        getCouriersForReturningParcel: async () => [courier],
      },
    );
    for (const typed of ["RT12345", "RT123456"]) {
      cubit.updateTrackingNumber(typed);
      await cubit.submitTrackingNumber();
    }
    expect(updateTrackingNumber.mock.calls).toEqual(isTaken ? [["1", "RT123456"]] : []);
    expect(register).toHaveBeenCalledTimes(isTaken ? 1 : 2);
    expect(cubit.state.isTrackingNumberSubmitted).toBe(true);
  },
);

it("lets the buyer choose who brings a return, and look for couriers again", async () => {
  const getCouriersForReturningParcel = vi
    .fn()
    .mockRejectedValueOnce(new Error("offline"))
    .mockResolvedValue([courier]);
  const { cubit } = open({ isReturn: true }, { getCouriersForReturningParcel });
  await eventually(() => expect(cubit.state.couriersFailure).toBeDefined());
  await cubit.getAvailableCouriers();
  expect(cubit.state).toMatchObject({ availableCouriers: [courier], couriersFailure: undefined });
  cubit.updateTrackingNumber("RT123456");
  expect(cubit.state.shipmentDetailsFilled).toBe(false);
  cubit.updateCourier(courier);
  expect(cubit.state.shipmentDetailsFilled).toBe(true);
});
