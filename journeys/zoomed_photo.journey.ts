import { fingerOn } from "./support/finger.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";

test("at the edge of a photo that is seen from near, a swipe leads to the next one", async ({
  page,
}) => {
  await page.goto(`/product/${known.motorcycle}`);
  await page.getByRole("button", { name: "Photo gallery" }).click();
  const photo = (place: number) => page.getByRole("img", { name: `με σέρβις ${place}/3` });
  const width = async () => (await photo(1).boundingBox())?.width;
  await expect(photo(1)).toBeInViewport();
  const whole = (await width()) as number;
  await photo(1).dblclick();
  await expect.poll(width).toBeGreaterThan(2 * whole);

  const touch = await fingerOn(page);
  const swipe = async () => {
    await touch("touchStart", { x: 380, y: 300 });
    for (let x = 360; x >= 20; x -= 20) await touch("touchMove", { x, y: 300 });
    await touch("touchEnd");
  };
  await swipe(); // to the edge
  await expect(photo(2)).not.toBeInViewport();
  await swipe();
  await expect(photo(2)).toBeInViewport({ ratio: 0.9 });
});
