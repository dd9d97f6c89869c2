import { expect, it, vi } from "vitest";
import { sampleOrder } from "../timeline/sample_order";
import { ReviewShipmentCubit } from "./review_shipment_cubit";

it("doesn't take what time has decided for the buyer's refusal", async () => {
  const postShipmentRejection = vi.fn().mockRejectedValue(new Error("timeout"));
  const cubit = new ReviewShipmentCubit({ orderId: "1", add: vi.fn() } as never, false, {
    postShipmentApproval: vi.fn(),
    postShipmentRejection,
    fetchOrder: async () => sampleOrder("payment_released", ["shipment_approval_expired"]),
  });
  cubit.updateRejectExplanation("It has a scratch");
  for (const _ of [1, 2]) await cubit.submitRejection();
  expect(cubit.state).toMatchObject({
    rejectionSubmitted: undefined,
    rejectExplanation: "It has a scratch",
  });
  expect(cubit.state.error).toBeDefined();
  expect(postShipmentRejection).toHaveBeenCalledTimes(2);
});
