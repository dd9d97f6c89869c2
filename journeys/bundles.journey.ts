import type { Page } from "@playwright/test";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { tellPhone } from "./support/phone.ts";
import { rememberSession } from "./support/remembered_session.ts";
import { signIn } from "./support/sign_in.ts";

const seller = `/search?seller=${known.nikos}`;
const toggles = (page: Page) => page.getByRole("switch", { name: "Add to bundle" });
const bundle = (page: Page, count: number) =>
  page.getByRole("button", { name: `Items in the bundle: ${count}` });
const title = (page: Page, count: number) =>
  page.getByRole("heading", { name: `Items in the bundle: ${count}` });

async function gather(page: Page, count: number) {
  for (let index = 0; index < count; index++) await toggles(page).nth(index).click();
}

test("a visitor gathers things of one seller, signs in, and makes one offer for all", async ({
  page,
}) => {
  await page.goto(seller);
  await gather(page, 3);
  await bundle(page, 3).click();
  await signIn(page, "eleni@zarnel.test");
  await expect(title(page, 3)).toBeVisible();
  await page
    .getByRole("button", { name: /^Remove from bundle/ })
    .first()
    .click();
  await expect(title(page, 2)).toBeVisible();

  await page.getByRole("button", { name: "Create a bundle" }).click();
  await page.getByRole("radio", { name: /-10%$/ }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Make an offer" }).click();
  await expect(page).toHaveURL(/\/conversation\//);

  await page.getByRole("link", { name: /and 1 more/ }).click();
  const items = page.getByRole("dialog", { name: "Items in the bundle: 2" }).getByRole("link");
  await expect(items).toHaveCount(2);
  await items.last().click();
  await expect(page).toHaveURL(/\/product\//);
  await page.goBack();
  await expect(page).toHaveURL(/\/conversation\//);
  await page.goBack();
  await expect(page, "the bundle's page is gone with the bundle").toHaveURL(/\/search/);
  await expect(toggles(page).first()).toBeVisible();
  await expect(bundle(page, 2)).toBeHidden();
});

test("what is opened while an offer for a bundle is on its way stays", async ({ page }) => {
  await rememberSession(page, "eleni@zarnel.test");
  await page.goto(seller);
  await gather(page, 2);
  await bundle(page, 2).click();
  await page.getByRole("button", { name: "Create a bundle" }).click();
  await page.getByRole("radio", { name: /-10%$/ }).click();
  const letThrough = await holdBack(page, "**/api/bids");
  await page.getByRole("dialog").getByRole("button", { name: "Make an offer" }).click();
  await tellPhone(page, "openLink", "zarnel://user/favorites");
  await expect(page).toHaveURL(/\/favorites/);
  letThrough();
  await expect(page).toHaveURL(/\/conversation\//);
  const back = page.getByRole("button", { name: "Back", exact: true });
  await back.click();
  await expect(page).toHaveURL(/\/favorites/);
  await back.click();
  await expect(page).toHaveURL(/\/search/);
});

test("a bundle that is emptied on another page takes only its own page along", async ({ page }) => {
  await rememberSession(page, "eleni@zarnel.test");
  await page.goto(seller);
  await gather(page, 1);
  await bundle(page, 1).click();
  await page.getByRole("link", { name: /€/ }).filter({ visible: true }).click();
  const name = page.getByRole("link", { name: /Νίκος/ }).first();
  await name.click({ position: { x: 20, y: 20 } });
  const bundled = page.getByRole("switch", { name: "Add to bundle", checked: true });
  await bundled.click();
  await expect(bundled).toHaveCount(0);
  await expect(page).toHaveURL(/\/search/);
  await page.goBack();
  await expect(page).toHaveURL(/\/product\//);
  await page.goBack();
  await expect(page).toHaveURL(/\/search/);
});
