import { afterEach, expect, test, vi } from "vitest";
import { World } from "../world.ts";

afterEach(() => void vi.restoreAllMocks());

test("the world begins the same each time, however slow the machine is", () => {
  const listingsOn = (millisecondsBetweenLooks: number) => {
    let now = Date.UTC(2026, 0, 1);
    vi.spyOn(Date, "now").mockImplementation(() => (now += millisecondsBetweenLooks));
    return [...new World().listings.values()].map(({ id, photos }) => `${id} ${photos}`);
  };
  expect(listingsOn(5)).toEqual(listingsOn(0));
});
