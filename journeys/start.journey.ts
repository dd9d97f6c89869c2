import { expect, test } from "./support/journey.ts";

test("the app opens in its own look", async ({ page }) => {
  await page.goto("/");
  await expect(page).toHaveTitle("Zarnel");
  await expect(page.locator("#launch")).toBeHidden();
  const fonts = () =>
    page.evaluate(() =>
      [...document.fonts].filter((font) => font.status === "loaded").map((font) => font.family),
    );
  await expect.poll(fonts).toEqual(expect.arrayContaining(["Roboto", "Zarnel"]));
});
