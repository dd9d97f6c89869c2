import { expect, test } from "vitest";
import { coveringSize, drawableSize, fittingSize } from "./target_size";

test.each([
  [
    "wide",
    { width: 4000, height: 3000 },
    { width: 1600, height: 1200 },
    { width: 1200, height: 900 },
  ],
  [
    "tall",
    { width: 2400, height: 4800 },
    { width: 1200, height: 2400 },
    { width: 600, height: 1200 },
  ],
  [
    "short side small",
    { width: 3000, height: 900 },
    { width: 3000, height: 900 },
    { width: 1200, height: 360 },
  ],
  ["small", { width: 640, height: 480 }, { width: 640, height: 480 }, { width: 640, height: 480 }],
])("%s pictures keep their proportions and are never enlarged", (_, size, covering, fitting) => {
  expect(coveringSize(size, 1200)).toEqual(covering);
  expect(fittingSize(size, 1200)).toEqual(fitting);
});

test("a picture has no more pixels than an iPhone's browser can draw", () => {
  const { width, height } = drawableSize({ width: 5712, height: 4284 });
  expect(width * height).toBeLessThanOrEqual(4096 * 4096);
  expect(width / height).toBeCloseTo(4 / 3, 2);
  const screenshot = { width: 1080, height: 15_000 };
  expect(drawableSize(screenshot)).toEqual(screenshot);
});
