import type { Page } from "@playwright/test";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { tellPhone } from "./support/phone.ts";
import { endSession, rememberSession } from "./support/remembered_session.ts";
import { signIn } from "./support/sign_in.ts";

const button = (page: Page, name: string | RegExp) =>
  page.getByRole("button", { name, exact: true }).filter({ visible: true });

/** Leads to the page where the boost is paid. */
async function orderBoost(page: Page) {
  await rememberSession(page);
  await page.goto("/manage_ads");
  await button(page, "Boost").first().click();
  await page.getByRole("radio", { name: /^1 week/ }).click();
  await button(page, "Boost the ad").click();
}

test("a seller boosts one of her ads from the wallet, and it shows at once", async ({ page }) => {
  await orderBoost(page);
  await expect(page.getByText("€ 2,98").last()).toBeVisible();
  const letThrough = await holdBack(page, "**/pay/mango-wallet");
  await button(page, "Pay with Zarnel Wallet").click();
  await button(page, "Back").click(); // Nobody leaves before she knows.
  letThrough();
  await button(page, "Go to my ad").click();
  await expect(button(page, "Your ad is boosted")).toBeVisible();
});

test("a boost that was cancelled on another phone is told as that, whatever one does with it", async ({
  page,
  phoneOf,
}) => {
  await orderBoost(page);
  await expect(button(page, "Pay with Zarnel Wallet")).toBeVisible();

  const other = await phoneOf("maria@zarnel.test");
  await other.goto(page.url());
  await button(other, "Cancel this boost").click();
  await button(other, "OK").click();
  await expect(button(other, "Cancel this boost")).toBeHidden();

  await button(page, "Pay with Zarnel Wallet").click();
  await expect(page.getByText("This boost has already been paid or cancelled.")).toBeVisible();
  await expect(page).toHaveURL(/\/boosted_ads/);
});

test("several ads are boosted in one order, which outlives a refused card", async ({ page }) => {
  await rememberSession(page);
  await page.goto("/boosted_ads");
  await button(page, "Continue").click();
  for (let count = 0; count < 3; count++) await button(page, "Select").first().click();
  await button(page, "Boost").click();
  await expect(page.getByText("You save 10%")).toBeVisible();
  await button(page, /^Delete: /)
    .first()
    .click();
  await button(page, "Pay € 9,42 and boost").click();

  await tellPhone(page, "choose", { payment: "Refused" });
  await page.getByRole("radio", { name: "Other payment methods" }).click();
  await button(page, "Choose how to pay").click();
  await expect(page.getByText("The payment did not go through.")).toBeVisible();

  // Whoever comes back later finds the order again.
  await page.reload();
  await expect(page.getByText("You already have a boost that is not paid.")).toBeVisible();
  await tellPhone(page, "choose", { payment: "Authorised" });
  await page.getByRole("radio", { name: "Other payment methods" }).click();
  await button(page, "Choose how to pay").click();
  await button(page, "Go to my ads").click();
  await expect(page.getByRole("tab", { name: "Boosted ads", selected: true })).toBeVisible();
  await expect(button(page, "Boosted")).toHaveCount(2);
});

test("whose session ends while they type a card signs in, and finds the boost to be paid", async ({
  page,
}) => {
  await orderBoost(page);
  await page.getByRole("radio", { name: "Other payment methods" }).click();
  await endSession(page);
  await page.route("**/boosts/orders/*/payments", async (route) => {
    await page.waitForTimeout(2000); // So long the card takes.
    await route.continue();
  });
  await tellPhone(page, "choose", { payment: "Authorised" });
  await button(page, "Choose how to pay").click();
  await signIn(page, "maria@zarnel.test");
  await expect(button(page, "Choose how to pay")).toBeVisible();
});

test("a free boost is spent on one ad", async ({ page }) => {
  await rememberSession(page);
  await page.goto("/boosted_ads?initialTabIndex=1");
  await button(page, "Choose an ad").click();
  await button(page, "Boost").first().click();
  await button(page, "Yes").click();
  await expect(page.getByText("Your ad will be boosted soon!")).toBeVisible();
  await expect(page.getByRole("tab", { name: /Specials\s*1/ })).toBeVisible();
});

test("who can't be told whether a free boost was spent hears just that", async ({ page }) => {
  await rememberSession(page);
  await page.goto("/boosted_ads?initialTabIndex=1");
  await button(page, "Choose an ad").click();
  await button(page, "Boost").first().click();
  await page.route(/free-promo\/activate/, async (route) => {
    await route.fetch();
    await route.abort();
  });
  await page.route(/api\/items\/\d+/, (route) => route.fulfill({ status: 500, json: {} }));
  await button(page, "Yes").click();
  await expect(page.getByText("We can't tell yet whether this was done")).toBeVisible();
});

test("the second tap of a double tap opens none of the ads that the first one brought", async ({
  page,
}) => {
  await page.clock.install();
  await rememberSession(page);
  await page.goto("/boosted_ads?initialTabIndex=1");
  const choose = button(page, "Choose an ad");
  await choose.click({ trial: true });
  const { x, y, width, height } = (await choose.boundingBox()) ?? {
    x: 0,
    y: 0,
    width: 0,
    height: 0,
  };
  await page.clock.pauseAt(Date.now() + 60_000);
  await choose.dispatchEvent("click");
  await expect(button(page, "Boost").first()).toBeVisible();
  // Its middle would be between two ads.
  await page.mouse.click(x + width / 4, y + height / 2);
  await page.clock.resume();
  await button(page, "Boost").first().click();
  await expect(button(page, "Yes")).toBeVisible();
});
