import { expect, it, vi } from "vitest";
import { ShipmentDetails } from "@/core/data/models/shipment_details";
import { PhoneNumber } from "@/packages/phone_number/phone_number";
import { sampleOrder } from "../timeline/sample_order";
import {
  ReviewRefundRequestCubit,
  ReviewRefundRequestState,
  refundReviewErrors,
} from "./review_refund_request_cubit";

const address = {
  firstName: "Νίκος",
  lastName: "Γεωργίου",
  addressLine1: "Ερμού 12",
  city: "Πάτρα",
  postalCode: "26221",
  country: "GR",
  phone: new PhoneNumber("GR", "6941234500"),
};
const details = new ShipmentDetails(address);
const state = new ReviewRefundRequestState(details);
const nowhere = new ReviewRefundRequestState(ShipmentDetails.fromDefaultAddress(undefined, "GR"));
const missing = ["first_name", "last_name", "address_line_1", "city", "postal_code", "phone"];

it.each([
  ["a return needs no comment", state.copyWith({ approvalPath: true }), {}],
  [
    "a return needs somewhere to go",
    nowhere.copyWith({ approvalPath: true }),
    Object.fromEntries(missing.map((field) => [field, "required"])),
  ],
  [
    "a letter isn't a name",
    state.copyWith({ approvalPath: true, shipmentDetails: details.copyWith({ firstName: "N" }) }),
    { first_name: "requires_at_least_two_chars" },
  ],
  ["a refusal needs no address", nowhere.copyWith({ message: "It worked" }), {}],
  ["a refusal needs a reason", state, { rejection_reason: "required" }],
])("%s", (_, answer, errors) => {
  expect(refundReviewErrors(answer)).toEqual(errors);
});

it("leads to what is missing at every attempt", async () => {
  const cubit = new ReviewRefundRequestCubit({} as never, { country: "GR" }, {} as never);
  cubit.goToRejectionStep();
  const ledTo: string[] = [];
  cubit.stream.subscribe(({ errors }) => ledTo.push(...Object.keys(errors ?? {})));
  for (const _ of [1, 2]) await cubit.submit();
  expect(ledTo).toEqual(["rejection_reason", "rejection_reason"]);
});

it("tells what became of the answer that was sent, wherever the seller taps meanwhile", async () => {
  const order = { orderId: "1", add: vi.fn() } as never;
  const submitRefundRequestApproval = vi.fn().mockResolvedValue(undefined);
  const answers = { submitRefundRequestApproval } as never;
  const cubit = new ReviewRefundRequestCubit(order, { country: "GR" }, answers);
  cubit.goToApprovalStep();
  cubit.updateShipmentDetails(address);
  const answering = cubit.submit();
  cubit.goToFirstStep();
  await answering;
  expect(cubit.state).toMatchObject({
    refundRequestApproved: true,
    refundRequestRejected: false,
  });
});

it.each([
  ["declined in time", ["refund_request_disputed"], true],
  ["never answered", ["refund_request_expired", "refund_request_disputed"], undefined],
])("knows what became of a lost answer: %s", async (_, history, isTaken) => {
  const cubit = new ReviewRefundRequestCubit(
    { orderId: "1", add: vi.fn() } as never,
    { country: "GR" },
    {
      submitRefundRequestApproval: vi.fn(),
      submitRefundRequestRejection: vi.fn().mockRejectedValue(new Error("timeout")),
      fetchOrder: async () => sampleOrder("refund_request_disputed", history),
    },
  );
  cubit.goToRejectionStep();
  cubit.updateMessage("It worked");
  for (const _ of [1, 2]) await cubit.submit();
  expect(cubit.state).toMatchObject({ refundRequestRejected: isTaken, message: "It worked" });
});

it.each([
  ["as it was", {}, true],
  ["that was corrected since", { addressLine1: "Ερμού 21" }, false],
])("after a lost answer tells the truth about an address %s", async (_, correction, isTaken) => {
  const submitRefundRequestApproval = vi
    .fn()
    .mockRejectedValueOnce(new Error("timeout"))
    .mockRejectedValue(new Error("The order has moved on"));
  const cubit = new ReviewRefundRequestCubit(
    { orderId: "1", add: vi.fn() } as never,
    { country: "GR" },
    {
      submitRefundRequestApproval,
      submitRefundRequestRejection: vi.fn(),
      fetchOrder: vi
        .fn()
        .mockResolvedValueOnce(sampleOrder("refund_requested"))
        .mockResolvedValue(sampleOrder("return_shipment_requested", ["refund_request_approved"])),
    },
  );
  cubit.goToApprovalStep();
  cubit.updateShipmentDetails(address);
  await cubit.submit();
  cubit.updateShipmentDetails(correction);
  for (const _ of [1, 2]) await cubit.submit();
  expect(cubit.state.refundRequestApproved ?? false).toBe(isTaken);
});
