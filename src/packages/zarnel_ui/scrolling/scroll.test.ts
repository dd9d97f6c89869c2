import { AccessibilityInfo } from "react-native";
import { afterEach, expect, it, vi } from "vitest";
import { isOnTheWayToEnd, Scroll } from "./scroll";

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it("leads to a field above the keyboard that comes up on the way", async () => {
  vi.useFakeTimers();
  vi.stubGlobal("requestAnimationFrame", (draw: () => void) => setTimeout(draw, 10));
  vi.spyOn(AccessibilityInfo, "isReduceMotionEnabled").mockResolvedValue(false);
  const scroll = new Scroll();
  const standing = (start: number, height: number) => ({
    isConnected: true,
    getBoundingClientRect() {
      const top = start - scroll.offset;
      return { top, bottom: top + height, height } as DOMRect;
    },
  });
  scroll.update({ viewport: 600, content: 2000 });
  scroll.contentView = () => standing(0, 2000) as never;
  scroll.scrollTo = (offset) => scroll.update({ offset });

  scroll.bringIntoView(standing(1000, 50), "middle");
  await vi.advanceTimersByTimeAsync(150);
  expect(scroll.offset).toBeGreaterThan(100);
  scroll.update({ viewport: 300 });
  await vi.advanceTimersByTimeAsync(300);
  expect(scroll.offset).toBe(1000 - (300 - 50) / 2);
});

it.each([
  ["a page that doesn't fill the screen", 500, 0, true],
  ["the top of a short page", 5000, 0, false],
  ["far down a short page", 5000, 3000, true],
  ["two thirds of a long page", 60_000, 41_000, false],
  ["a few screens before the end of a long page", 60_000, 55_000, true],
])("%s is near enough to its end to load more: %4$s", (_, content, offset, isNear) => {
  const scroll = new Scroll();
  scroll.update({ viewport: 800, content, offset });
  expect(isOnTheWayToEnd(scroll)).toBe(isNear);
});
