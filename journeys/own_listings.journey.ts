import type { Page } from "@playwright/test";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { tellPhone } from "./support/phone.ts";
import { pressBack } from "./support/press_back.ts";
import { endSession, rememberSession } from "./support/remembered_session.ts";
import { inSight, scroll } from "./support/scroll.ts";
import { signIn } from "./support/sign_in.ts";

const hidden = `/product/${known.hiddenPan}`;
const expiring = `/product/${known.expiringBike}`;

const cards = (page: Page) => page.getByRole("link").filter({ hasText: "€", visible: true });
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const status = (page: Page) => page.getByRole("switch", { name: "Status" });

test.beforeEach(({ page }) => rememberSession(page, "maria@zarnel.test"));

test("somebody finds one of the own listings, and those that wait for a change", async ({
  page,
}) => {
  await page.goto("/manage_ads");
  await expect(page.getByText("9 ads")).toBeVisible();
  await button(page, "Search your ads").click();
  const field = page.getByRole("searchbox");
  await field.fill("ποδήλατο");
  await field.press("Enter");
  await expect(page.getByText("Active · 1 ad")).toBeVisible();
  await expect(cards(page)).toHaveCount(1);
  await field.fill("zeppelin");
  await button(page, "Search").click();
  await expect(page.getByText("No ads match your search")).toBeVisible();
  await button(page, "Clear").click();
  await expect(page.getByText("9 ads")).toBeVisible();
  await expect(field).toBeHidden();

  await page.getByRole("tab", { name: "Inactive ads 3" }).click();
  for (const notice of ["need changes", "are reviewing", "have hidden", "are frozen"]) {
    await expect(page.getByText(new RegExp(`^Ads that.*${notice}`))).toBeVisible();
  }
  await cards(page).first().click();
  await expect(page.getByText(/^Your ad is paused/)).toBeVisible();

  await button(page, "Delete ad").first().click();
  await page.getByRole("radio", { name: "Keeping it" }).click();
  await button(page, "Delete ad").last().click();
  await expect(page.getByText("Your ad has been deleted.")).toBeVisible();
  await button(page, "Menu").first().click();
  await expect(page.getByText(/^My ads$/).locator("..")).toContainText("2");
});

test("a listing far down among the own ones stands there with its new title once it was edited", async ({
  phoneOf,
}) => {
  const page = await phoneOf("collector@zarnel.test");
  const pages: string[] = [];
  page.on("response", (response) => {
    const { pathname, searchParams } = new URL(response.url());
    if (pathname.endsWith("/me/items")) pages.push(searchParams.get("page") ?? "");
  });
  await page.goto("/manage_ads");
  await expect(cards(page).first()).toBeVisible();
  while (!pages.includes("3")) await scroll(page, 9000);
  await scroll(page, -300);

  const card = await inSight(cards(page));
  const before = await card.boundingBox();
  await card.click();
  await button(page, "Edit ad").first().click();
  await page.getByRole("textbox", { name: "Title" }).fill("A red chair");
  for (const step of [2, 3, 4, 5]) {
    await button(page, "Continue").click();
    await expect(page.getByRole("group", { name: new RegExp(`^${step}\\. `) })).toBeFocused();
  }
  await button(page, "Save changes").click();
  await expect(page.getByText("Your ad has been updated.")).toBeVisible();
  await button(page, "Back").click();
  await expect(page).toHaveURL("/manage_ads");
  const edited = cards(page).filter({ hasText: "A red chair" });
  await expect(edited).toBeInViewport();
  await expect.poll(() => edited.boundingBox()).toEqual(before);
});

test("whoever's session ends over the own listings still sees them, but nobody else does", async ({
  page,
}) => {
  await page.goto("/manage_ads");
  await expect(page.getByText("9 ads")).toBeVisible();
  await page.route("**/api/**", (route) => route.fulfill({ status: 401, json: {} }));
  await button(page, "Search your ads").click();
  await page.getByRole("searchbox").fill("bicycle");
  await button(page, "Search").click();
  await expect(page.getByText("Your session has ended. Please log in again.")).toBeVisible();
  await expect(page.getByRole("heading", { name: "Zarnel" })).toBeVisible();
  await button(page, "Back").click();
  await expect(page.getByText("Active · 9 ads")).toBeVisible();

  await page.unrouteAll();
  await button(page, "Menu").click();
  await page.getByRole("link", { name: "Log in" }).click();
  await signIn(page, "eleni@zarnel.test"); // Eleni sells nothing.
  await expect(page.getByText("You have no active ads")).toBeVisible();
});

test("a hidden listing is published, even if it can't be read anew, and hidden again", async ({
  page,
  world,
}) => {
  await page.goto(hidden);
  await expect(status(page)).not.toBeChecked();
  await world.fail({ path: `/items/${known.hiddenPan}/unhide`, status: 500 });
  await button(page, "Publish ad").click();
  await expect(page.getByText("The request was refused")).toBeVisible();
  await expect(button(page, "Publish ad")).toBeEnabled();

  await page.route(`**/items/${known.hiddenPan}.json*`, (route) => route.abort());
  await button(page, "Publish ad").click();
  await expect(page.getByText("Your ad has been updated.")).toBeVisible();
  await expect(status(page)).toBeChecked();
  await expect(button(page, "Publish ad")).toBeHidden();

  await page.unrouteAll();
  await status(page).click();
  await expect(page.getByText("Your ad is hidden. Only you can see it.")).toBeVisible();
  await expect(status(page)).not.toBeChecked();
});

test("a listing that is about to expire is renewed from its page", async ({ page }) => {
  await page.goto(expiring);
  await expect(page.getByText("Your ad expires in 3 days unless you renew it.")).toBeVisible();
  await button(page, "Renew ad").click();
  await expect(page.getByRole("checkbox", { checked: true })).toHaveCount(1);
  await button(page, "Renew").click();
  await page.getByRole("dialog").getByRole("button", { name: "Close" }).click();
  await expect(status(page)).toBeChecked();
  await expect(button(page, "Renew ad")).toBeHidden();
});

test("several listings are renewed at once, and one in another category", async ({ page }) => {
  await page.goto("/renew_multiple");
  await expect(button(page, "Renew")).toBeDisabled();
  await page.getByRole("checkbox", { name: /^All/ }).click();
  await button(page, "Renew").click();
  await page.getByRole("dialog").getByRole("button", { name: "Close" }).click();
  await expect(page.getByText("10 ads")).toBeVisible();

  await page.goto(`/renew/${known.expiredRims}`);
  await page.getByRole("radio", { name: "Vehicle parts / Car audio" }).click();
  await button(page, "Renew ad").click();
  await expect(page.getByText("Your ad has been renewed.")).toBeVisible();
  await expect(page.getByText("Vehicle parts / Car audio")).toBeVisible();
});

test("a mailed link to renew a listing leads there also after the session has ended in the open app", async ({
  page,
}) => {
  await page.goto("/manage_ads");
  await expect(page.getByText("9 ads")).toBeVisible();
  await endSession(page);
  await tellPhone(page, "openLink", `https://www.zarnel.gr/items/${known.expiredRims}/extend`);
  await expect(page.getByRole("textbox", { name: "Email" })).toBeVisible();
  await pressBack(page);
  await button(page, "Try again").click();
  await signIn(page, "maria@zarnel.test");
  await button(page, "Renew ad").click();
  await expect(page.getByText("Your ad has been renewed.")).toBeVisible();
  await expect(page).toHaveURL(/\/product\//);
});

// What is refused with 401 is asked for once more.
for (const [status, times] of [
  [500, 1],
  [401, 2],
] as const) {
  test(`a mailed link leads to the listing itself where the renewal fails with ${status} and the session holds`, async ({
    page,
    world,
  }) => {
    const path = `/items/${known.expiredRims}/extend`;
    await page.goto("/manage_ads");
    await expect(page.getByText("9 ads")).toBeVisible();
    await world.fail({ path, status, times });
    await tellPhone(page, "openLink", `https://www.zarnel.gr${path}`);
    await expect(page.getByText("The request was refused")).toBeVisible();
    await expect(page).toHaveURL(`/product/${known.expiredRims}`);
  });
}

test("a listing is deleted with a word about why; a failure keeps what was written", async ({
  page,
  world,
}) => {
  await page.goto(hidden);
  await button(page, "Delete ad").click();
  await page.getByRole("radio", { name: "Keeping it" }).click();
  await page.getByRole("radio", { name: /^4/ }).click();
  const suggestions = page.getByRole("textbox");
  await suggestions.fill("More colours");
  await page.getByRole("checkbox", { name: "I would like a reply" }).click();
  await world.fail({ path: `/items/${known.hiddenPan}`, status: 500 });
  const confirm = button(page, "Delete ad").last();
  await confirm.click();
  await expect(page.getByText("The request was refused")).toBeVisible();
  await expect(suggestions).toHaveValue("More colours");

  const letThrough = await holdBack(page, `**/items/${known.hiddenPan}`);
  await confirm.click();
  await pressBack(page); // Nobody leaves before she knows.
  await tellPhone(page, "openLink", `zarnel://user/messages/${known.conversation}`);
  letThrough();
  await expect(page.getByText("Your ad has been deleted.")).toBeVisible();
  await expect(page).toHaveURL(`/conversation/${known.conversation}`);
  await button(page, "Back").click();
  await expect(page).toHaveURL("/");
  const feedback = { rating: 8, suggestions: "More colours", reason: "keeping", reply: 1 };
  const letter = await world.lastLetter();
  expect(letter.subject).toBe(`Listing ${known.hiddenPan} deleted: ${JSON.stringify(feedback)}`);
});

test("a paused listing doesn't go back to review by mistake, without any change", async ({
  page,
}) => {
  await page.goto(`/product/${known.pausedBoat}`);
  await button(page, "Edit ad").last().click();
  for (const step of ["2", "3", "4", "5"]) {
    await button(page, "Continue").click();
    await expect(page.locator("[aria-current=step]")).toHaveAccessibleName(new RegExp(`^${step}`));
  }
  await button(page, "Submit for review").click();
  await expect(page.getByRole("dialog")).toContainText("the description contains contact details");
});
