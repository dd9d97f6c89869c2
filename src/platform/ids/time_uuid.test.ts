import { expect, test } from "vitest";
import { timeUuid } from "./time_uuid";

test("ids hold their time and are unique within a millisecond", () => {
  const node = new Uint8Array([0, 0, 0, 0, 0, 0, 0, 0]);
  const time = Date.UTC(2024, 2, 5, 14, 7, 9, 120);

  const first = timeUuid(time, node);
  const second = timeUuid(time, node);

  expect(first).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-1[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
  expect(second).not.toBe(first);
  const [low, middle, high] = first.split("-") as [string, string, string];
  const steps = BigInt(`0x${high.slice(1)}${middle}${low}`);
  expect(Number((steps - 122192928000000000n) / 10000n)).toBe(time);
});
