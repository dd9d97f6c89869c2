import { AccessibilityInfo } from "react-native";
import { afterEach, expect, it, vi } from "vitest";
import { Scroll } from "./scroll";

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it("leads to a field above the keyboard that comes up on the way", async () => {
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
  await vi.waitFor(() => expect(scroll.offset).toBeGreaterThan(100));
  scroll.update({ viewport: 300 });
  await vi.waitFor(() => expect(scroll.offset).toBe(1000 - (300 - 50) / 2));
});
