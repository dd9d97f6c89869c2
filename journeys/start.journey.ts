import { expect, test } from "./support/journey.ts";

test("the app opens", async ({ page }) => {
  await page.goto("/");
  await expect(page).toHaveTitle("Zarnel");
  await expect(page.getByText("Zarnel")).toBeVisible();
});
