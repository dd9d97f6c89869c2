import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { scroll } from "./support/scroll.ts";

test("a sold listing opens with what its card told, and leads on to what can still be had", async ({
  page,
}) => {
  await page.goto("/");
  const card = page.getByRole("link", { name: /^Sold|Sold$/ }).first();
  const text = await card.textContent();
  const letThrough = await holdBack(page, /sold-items/);
  await card.click();
  const title = page.getByRole("heading", { level: 1 });
  await expect(title).toBeVisible();
  expect(text).toContain(await title.textContent());
  await expect(page.getByText("See similar ads below")).toBeVisible();

  letThrough();
  await expect(page.getByText("Sold safely via Zarnel with buyer protection")).toBeVisible();
  await page.reload();
  await expect(title).toBeVisible();
  expect(text).toContain(await title.textContent());

  await expect(page.getByText("More like this")).toBeVisible();
  await scroll(page, 900);
  await page.getByRole("link").filter({ hasText: "€" }).last().click();
  await expect(page).toHaveURL(/\/product\/\d+/);
});
