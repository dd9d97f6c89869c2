import type { Page } from "@playwright/test";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { rememberSession } from "./support/remembered_session.ts";

/** The device is new to these features. */
async function forget(page: Page, showcases: string[]) {
  await page.goto("/");
  await page.evaluate((names) => {
    for (const name of names) localStorage.setItem(`preferences/${name}`, "false");
  }, showcases);
}

const gotIt = (page: Page) => page.getByRole("button", { name: "Thanks, got it" });

test("the button that saves a search is pointed out once", async ({ page }) => {
  await forget(page, ["has_seen_notification_showcase"]);
  await page.goto("/search?q=bike");
  const hint = page.getByRole("dialog", { name: /^Save this search/ });
  await expect(hint).toBeVisible();
  await page.reload();
  await expect(hint).toBeVisible();
  await gotIt(page).click({ trial: true }); // A tap at once could be the second of two.
  await page.mouse.click(200, 800);
  await expect(hint).toBeHidden();
  await page.reload();
  await expect(page.getByRole("button", { name: "Save search" }).first()).toBeVisible();
  await page.waitForTimeout(500);
  await expect(hint).toBeHidden();
});

test("what is pointed out late waits until its page is in front again", async ({ page }) => {
  await forget(page, ["has_seen_notification_showcase"]);
  const deliver = await holdBack(page, /overlay_view/);
  await page.goto("/search?q=bike");
  await page.getByRole("link", { name: /€/ }).first().click();
  await expect(page).not.toHaveURL(/search/);
  deliver();
  await page.waitForTimeout(500);
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await page.goBack();
  await expect(page.getByRole("dialog", { name: /^Save this search/ })).toBeVisible();
});

test("a new seller is shown how to get paid, then where to learn more about the buyer", async ({
  page,
}) => {
  await forget(page, ["conversation", "user_info_showcase"]);
  await rememberSession(page);
  await page.goto(`/conversation/${known.conversation}`);
  await expect(page.getByRole("dialog", { name: "Get paid safely" })).toBeVisible();
  await gotIt(page).click();
  await expect(page.getByRole("dialog", { name: /learn more about the person/ })).toBeVisible();
  await gotIt(page).click();
  await expect(gotIt(page)).toBeHidden();
  await page.reload();
  await expect(page.getByRole("button", { name: "Request payment" })).toBeVisible();
  await page.waitForTimeout(500);
  await expect(gotIt(page)).toBeHidden();
});
