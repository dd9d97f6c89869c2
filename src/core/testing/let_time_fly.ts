import { onTestFinished, vi } from "vitest";

/** For the rest of a test what takes long is over soon, while the marketplace answers as ever. */
export function letTimeFly(): void {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "performance"] });
  const flight = setInterval(() => vi.advanceTimersByTime(50), 2);
  onTestFinished(() => {
    clearInterval(flight);
    vi.useRealTimers();
  });
}
