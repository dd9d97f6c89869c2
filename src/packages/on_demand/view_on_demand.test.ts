import { expect, it, vi } from "vitest";
import { nextTry } from "@/packages/zarnel_ui/feedback/next_try";
import { viewOnDemand } from "./view_on_demand";

it('loads again what fails after somebody has tapped "Try again", and nothing else', async () => {
  const lost = new Error("lost");
  const load = vi.fn(async () => ({ Page: () => null }));
  const { prepare } = viewOnDemand(load, "Page");

  load.mockRejectedValueOnce(lost);
  await expect(prepare()).rejects.toBe(lost);

  load.mockImplementationOnce(async () => {
    nextTry.next();
    throw lost;
  });
  await prepare();
  expect(load).toHaveBeenCalledTimes(3);
});
