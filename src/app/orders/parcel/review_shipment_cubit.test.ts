import { expect, it, vi } from "vitest";
import { sampleOrder } from "../timeline/sample_order";
import { ReviewShipmentCubit } from "./review_shipment_cubit";

it.each([
  ["a buyer's approval", false, "submitApproval", "shipment_approved", true],
  ["a buyer's refusal", false, "submitRejection", "refund_requested", true],
  ["a seller's approval", true, "submitApproval", "return_shipment_approved", true],
  ["a seller's refusal", true, "submitRejection", "return_shipment_disputed", true],
  ["nothing but time passing", false, "submitRejection", "shipment_approval_expired", false],
] as const)("knows what became of a lost answer: %s", async (_, isReturn, act, step, isTaken) => {
  const decide = vi.fn().mockRejectedValue(new Error("timeout"));
  const cubit = new ReviewShipmentCubit({ orderId: "1", add: vi.fn() } as never, isReturn, {
    postShipmentApproval: decide,
    postShipmentRejection: decide,
    fetchOrder: async () => sampleOrder("payment_released", [step]),
  });
  cubit.updateRejectExplanation("It has a scratch");
  for (const _ of [1, 2]) await cubit[act]();
  const { approvalSubmitted, rejectionSubmitted, error, rejectExplanation } = cubit.state;
  expect(approvalSubmitted || rejectionSubmitted).toBe(isTaken);
  expect(error === undefined).toBe(isTaken);
  expect(decide).toHaveBeenCalledTimes(isTaken ? 1 : 2);
  expect(rejectExplanation).toBe("It has a scratch");
});
