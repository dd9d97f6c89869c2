/*
 * Checks that trying again after a lost answer doesn't post a second dispute.
 */
import { expect, it, vi } from "vitest";
import { sampleOrder } from "../timeline/sample_order";
import { DisputeMeetInPersonCubit } from "./dispute_meet_in_person_cubit";

it("opens a dispute once, although the answer is lost", async () => {
  const postMeetInPersonDispute = vi.fn().mockRejectedValue(new Error("timeout"));
  const cubit = new DisputeMeetInPersonCubit({ orderId: "1", add: vi.fn() } as never, {
    postMeetInPersonDispute,
    fetchOrder: async () => sampleOrder("shipment_disputed", ["shipment_disputed"]),
  });
  cubit.updateRejectExplanation("It wasn't the one in the pictures");
  // The first try posts and fails, so nothing is marked as submitted. The second finds the dispute
  // in the fetched order and succeeds without posting.
  for (const isOpened of [false, true]) {
    await cubit.submitRejection();
    expect(cubit.state.rejectionSubmitted).toBe(isOpened);
  }
  expect(postMeetInPersonDispute).toHaveBeenCalledTimes(1);
});
