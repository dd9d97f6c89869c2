import { vi } from "vitest";

/** Waits until what is expected is so, however busy the machine is. */
export const eventually = <T>(expectation: () => T | Promise<T>): Promise<T> =>
  vi.waitFor(expectation, { timeout: 20_000, interval: 10 });
