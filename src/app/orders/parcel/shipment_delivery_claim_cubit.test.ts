import { expect, it, vi } from "vitest";
import { sampleOrder } from "../timeline/sample_order";
import { ShipmentDeliveryClaimCubit } from "./shipment_delivery_claim_cubit";

it.each([
  ["a buyer's parcel", false, "shipment_delivered"],
  ["a seller's parcel", true, "return_shipment_delivered"],
])("claims %s once, although the answer is lost", async (_, isReturn, step) => {
  const claim = vi.fn().mockRejectedValue(new Error("timeout"));
  const add = vi.fn();
  const cubit = new ShipmentDeliveryClaimCubit({ orderId: "1", add } as never, isReturn, {
    submitShipmentDeliveryClaim: claim,
    submitReturnShipmentDeliveryClaim: claim,
    fetchOrder: async () => sampleOrder(step, [step]),
  });
  for (const isClaimed of [false, true]) {
    await cubit.submit();
    expect(cubit.state.claimDeliverySuccess).toBe(isClaimed);
  }
  expect(claim).toHaveBeenCalledTimes(1);
  expect(add).toHaveBeenCalledTimes(2);
});
