import type { Page } from "@playwright/test";
import { swipeSideways } from "./support/finger.ts";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { rememberSession } from "./support/remembered_session.ts";
import { inSight, scroll } from "./support/scroll.ts";
import { signIn } from "./support/sign_in.ts";

const hearts = (page: Page) => page.getByRole("switch", { name: "Favourite" });
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name });

/** Gives the text of the row that stands at a height of the screen. */
const textAt = (page: Page, height: number) =>
  page.evaluate((y) => {
    const distance = (link: Element) => {
      const { left, top, bottom } = link.getBoundingClientRect();
      return left < 100 ? Math.abs((top + bottom) / 2 - y) : Infinity;
    };
    const links = [...document.querySelectorAll("[role=link]")];
    return links.sort((one, other) => distance(one) - distance(other))[0]?.textContent;
  }, height);

/** Rows have buttons of that name, too. */
const confirmDelete = (page: Page) =>
  page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();

test("a listing that is no longer liked leaves the favourites, wherever that is said", async ({
  page,
}) => {
  await rememberSession(page);
  await page.goto("/favorites");
  await expect(page.getByText("80 ads")).toBeVisible();
  const [first, second, third] = await page.getByRole("link").allTextContents();
  await hearts(page).first().click();
  await expect(page.getByText("79 ads")).toBeVisible();
  await expect(page.getByRole("link").first()).toHaveText(second as string);

  await page.getByRole("link").nth(1).click();
  await expect(page.getByRole("heading", { name: third?.split(/\d+(,|\.)\d/)[0] })).toBeVisible();
  await hearts(page).first().click();
  await expect(hearts(page).first()).not.toBeChecked();
  await page.goBack();
  await expect(page.getByText("78 ads")).toBeVisible();
  await expect(page.getByText(first as string)).toBeHidden();
  await expect(page.getByRole("link").first()).toHaveText(second as string);
});

test("a heart that is taken back on a slow line stays off", async ({ page }) => {
  await rememberSession(page);
  await page.goto("/search?q=bike");
  const heart = hearts(page).first();
  await expect(heart).not.toBeChecked();
  const letThrough = await holdBack(page, /me\/favorites\//);
  await heart.click();
  await expect(heart).toBeChecked();
  await heart.click();
  await expect(heart).not.toBeChecked();
  const changes = await heart.evaluateHandle((view) => {
    const seen: unknown[] = [];
    new MutationObserver(() => seen.push(view.ariaChecked)).observe(view, { attributes: true });
    return seen;
  });
  const isTakenBack = page.waitForResponse((answer) => answer.request().method() === "DELETE");
  letThrough();
  await isTakenBack;
  await page.waitForTimeout(500);
  expect(await changes.jsonValue()).not.toContain("true");
});

/** The names of the listings whose pages are seen. */
const pagesSeen = (page: Page) => () => page.getByRole("heading", { level: 1 }).allTextContents();

const isBeside = (page: Page, listing: string | undefined) => async () => {
  const [seen, ...others] = await pagesSeen(page)();
  return seen !== undefined && seen !== listing && others.length === 0;
};

test("favourites are gone through one after the other, also past one that can't be had", async ({
  page,
}) => {
  await rememberSession(page);
  await page.goto("/favorites");
  await page.getByRole("link").nth(2).click();
  await expect(hearts(page)).toHaveCount(1);
  await expect(hearts(page)).toBeChecked();
  const [first] = await pagesSeen(page)();
  const isAtNext = isBeside(page, first);

  const refuseNext = (status: number, message: string) =>
    page.route(/items\/\d+\.json/, (route) => route.fulfill({ status, json: { message } }), {
      times: 1,
    });
  await refuseNext(400, "Come back later");
  await expect(page.getByText("1/1")).toBeVisible(); // An only photo leaves the swipe to the page.
  await page.mouse.move(350, 300);
  await page.mouse.down();
  await page.mouse.move(100, 300, { steps: 20 });
  await page.mouse.up();
  await expect(page.getByText("Come back later")).toBeVisible();
  await button(page, "Try again").click();
  await expect.poll(isAtNext).toBe(true);
  await swipeSideways(page, 100, 350);
  await expect.poll(pagesSeen(page)).toEqual([first]);
  await button(page, "Photo gallery").click();
  await button(page, "Close").click();

  await refuseNext(404, "It is gone");
  await page.keyboard.press("ArrowRight");
  await expect.poll(isAtNext).toBe(true);
  await page.keyboard.press("ArrowRight");
  await expect(page.getByText("It is gone")).toBeVisible();
  await expect(button(page, "Try again")).toBeHidden();
  await expect(button(page, "Back")).toHaveCount(1); // The page before is out of sight.
  await button(page, "Back").click();
  await expect(page).toHaveURL("/favorites");
});

test("after the last loaded favourite come the others", async ({ page, world }) => {
  await rememberSession(page);
  await page.goto("/favorites");
  await expect(hearts(page).first()).toBeVisible();
  await world.fail({ path: "/me/favorites", status: 400 });
  await scroll(page, 9000);
  await expect(button(page, "Try again")).toBeVisible();
  await page.getByRole("link").last().click();
  await expect(hearts(page)).toHaveCount(1);
  const [last] = await pagesSeen(page)();
  await expect(async () => {
    await page.keyboard.press("ArrowRight");
    await expect.poll(isBeside(page, last), { timeout: 2000 }).toBe(true);
  }).toPass();
});

test("whom one follows is let go after a question, and stays when that fails", async ({
  page,
  world,
}) => {
  await rememberSession(page);
  await page.goto("/favorites");
  await page.getByRole("tab", { name: "Sellers" }).click();
  await expect(page.getByText("7 sellers")).toBeVisible();
  const heart = page.getByRole("switch", { name: /^Following/ }).first();
  await heart.click();
  await button(page, "Cancel").click();
  await expect(heart).toBeChecked();

  await world.fail({
    path: `/me/follows/${known.nikos}`,
    status: 500,
    message: "Not today",
    times: 9,
  });
  await heart.click();
  await button(page, "Unfollow").click();
  await expect(page.getByText("Not today")).toBeVisible();
  await expect(heart).toBeChecked();
  await expect(page.getByText("7 sellers")).toBeVisible();

  // The last one's heart can lie below the menu's button, which makes room for the message.
  await page
    .getByRole("switch", { name: /^Following/ })
    .nth(1)
    .click();
  await button(page, "Unfollow").click();
  await expect(page.getByText("6 sellers")).toBeVisible();
  await page.reload();
  await expect(page.getByText("6 sellers")).toBeVisible();
});

test("one try brings back what failed behind another tab, too", async ({ page }) => {
  await rememberSession(page);
  for (const [address, otherTab, there] of [
    ["/favorites", "Sellers", "7 sellers"],
    ["/boosted_ads", "Specials", "Choose an ad"],
  ] as const) {
    const failing = "**/api/{me/fav,me/foll,boosts}**";
    await page.route(failing, (route) => route.fulfill({ status: 500, json: {} }));
    await page.goto(address);
    await expect(button(page, "Try again")).toBeVisible();
    await page.unroute(failing);
    await button(page, "Try again").click();
    await expect(button(page, "Try again")).toBeHidden();
    await page.getByRole("tab", { name: otherTab }).click();
    await expect(page.getByText(there)).toBeVisible();
  }
});

test("who signs in on somebody else's favourites gets their own", async ({ page }) => {
  await rememberSession(page);
  await page.goto("/favorites");
  await expect(page.getByText("80 ads")).toBeVisible();
  const refused = /api\/me(\/favorites\/\d+)?$/;
  await page.route(refused, (route) => route.fulfill({ status: 401, json: {} }));
  await hearts(page).first().click();
  await expect(page.getByText("Your session has ended. Please log in again.")).toBeVisible();
  await page.unroute(refused);
  await signIn(page, "nikos@zarnel.test");
  await expect(page.getByText("You have no favourites yet")).toBeVisible();
});

test("saved searches are run, renamed and deleted", async ({ page, world }) => {
  await rememberSession(page);
  await page.goto("/saved_searches");
  const name = page.getByRole("textbox", { name: "Search name" });
  await button(page, /^Rename search/)
    .first()
    .click();
  await name.fill("");
  await button(page, "Save changes").click();
  await expect(page.getByText("This field is required")).toBeVisible();

  await world.fail({ path: "/me/searches", status: 500 });
  await button(page, /^Rename search/)
    .first()
    .click();
  await name.fill("For Anna");
  await button(page, "Save changes").click();
  await expect(page.getByText("The search has been renamed.")).toBeVisible();
  await button(page, "Delete: For Anna").click();
  await button(page, "Cancel").click();
  await page.getByRole("link", { name: "For Anna" }).click();
  await expect(page).toHaveURL(/\/search\?/);
  await expect(hearts(page).first()).toBeVisible();
  await page.goBack();

  await button(page, "Delete: For Anna").click();
  await confirmDelete(page);
  await expect(page.getByText("The search has been deleted.")).toBeVisible();
  await expect(page.getByRole("link", { name: "For Anna" })).toBeHidden();
});

test.describe("1,000 entries", () => {
  test("don't load on while other things are seen", async ({ page }) => {
    await rememberSession(page, "collector@zarnel.test");
    const asked: string[] = [];
    page.on("request", (request) => {
      if (/me\/favorites/.test(request.url())) asked.push(request.url());
    });
    await page.goto("/favorites");
    await expect(hearts(page).first()).toBeVisible();
    await page.getByRole("tab", { name: "Sellers" }).click();
    await expect(hearts(page).first()).toBeHidden();
    await page.waitForTimeout(1000);
    expect(asked).toHaveLength(1);
  });

  for (const address of ["/favorites", "/saved_searches"]) {
    test(`open like ten and keep their place: ${address}`, async ({ page }) => {
      await rememberSession(page, "collector@zarnel.test");
      const asked: string[] = [];
      page.on("request", (request) => {
        if (/me\/(favorites|searches)/.test(request.url())) asked.push(request.url());
      });
      await page.goto(address);
      const rows = page.getByRole("link");
      await expect(rows.nth(5)).toBeVisible();
      await page.waitForTimeout(500);
      expect(asked).toHaveLength(1);

      for (let times = 0; times < 4; times++) await scroll(page, 4000);
      // At the end of the list, the wheel turns on as soon as there is more.
      await expect(async () => {
        const place = await textAt(page, 200);
        await page.waitForTimeout(1000);
        expect(await textAt(page, 200)).toBe(place);
      }).toPass();
      expect(asked.length).toBeGreaterThan(1);
      expect(await rows.count()).toBeLessThan(60);
      const [above, removed] = [await textAt(page, 200), await textAt(page, 600)];
      expect(above && removed).toBeTruthy();
      if (address === "/favorites") {
        const card = rows.filter({ hasText: removed as string }).locator("..");
        await (await inSight(card.locator(hearts(page)))).click();
      } else {
        await button(page, `Delete: ${removed}`).click();
        await confirmDelete(page);
      }
      await expect.poll(() => textAt(page, 600)).not.toBe(removed);
      await expect.poll(() => textAt(page, 200)).toBe(above);
    });
  }
});
