import { setTimeout as wait } from "node:timers/promises";
import type { Locator, Page } from "@playwright/test";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { tellPhone } from "./support/phone.ts";
import { pressBack } from "./support/press_back.ts";
import { endSession, rememberSession, rightsOf } from "./support/remembered_session.ts";
import { inSight, scroll } from "./support/scroll.ts";
import { signIn } from "./support/sign_in.ts";

const email = { name: "Email" };

test("signing in leads to the very page that was asked for", async ({ page }) => {
  await page.goto("/payments_overview?tabIndex=3");
  await signIn(page, "maria@zarnel.test");
  await expect(page).toHaveURL("/payments_overview?tabIndex=3");
  const asked = page.getByRole("tab", { name: "Billing details", selected: true });
  await expect(asked).toBeVisible();

  await page.reload();
  await expect(page).toHaveURL("/payments_overview?tabIndex=3");
  await expect(page.getByRole("textbox", email)).toBeHidden();
});

test("at the end of a page the menu covers nothing", async ({ page }) => {
  await rememberSession(page);
  const shortcut = page.getByRole("button", { name: "Messages" }).first();
  const roomAboveIt = async () => {
    await scroll(page, 10_000);
    const ends = await page
      .getByRole("link")
      .evaluateAll((links) => links.map((link) => link.getBoundingClientRect().bottom));
    const { y = 0 } = (await shortcut.boundingBox()) ?? {};
    return y - Math.max(...ends);
  };
  for (const address of ["/favorites", "/favorites?tab=1", "/manage_ads", "/search?category=110"]) {
    await page.goto(address);
    await expect(shortcut).toBeVisible();
    await expect(page.getByRole("link").last(), address).toBeAttached();
    await expect.poll(roomAboveIt, address).toBeGreaterThanOrEqual(0);
  }
});

test("an unconfirmed account is asked for its confirmation, then sees what it asked for", async ({
  page,
  world,
}) => {
  const email = "unconfirmed@zarnel.test";
  await page.goto("/payments_overview");
  await signIn(page, email);
  const prompt = page.getByText(email);
  await expect(prompt).toBeVisible();

  await world.control("person", { email, change: { confirmed: true } });
  await tellPhone(page, "receivePush", { event: "user_updated" });
  await expect(prompt).toBeHidden();
  await expect(page).toHaveURL("/payments_overview");
});

test("a page that waits for a confirmation asks to sign in once the session has ended", async ({
  page,
  world,
}) => {
  const email = "unconfirmed@zarnel.test";
  await page.goto("/payments_overview");
  await signIn(page, email);
  await expect(page.getByText(email)).toBeVisible();
  await world.fail({ path: "/me", status: 401, times: 9 });
  await tellPhone(page, "receivePush", { event: "user_updated" });
  await expect(page.getByText("Your session has ended. Please log in again.")).toBeVisible();
  await world.reset();
  await signIn(page, "maria@zarnel.test");
  await expect(page.getByText("Available balance")).toBeVisible();
});

test("a tap on such a page opens one sign-in, in its place, once the session has ended", async ({
  page,
}) => {
  await rememberSession(page, "unconfirmed@zarnel.test");
  await page.goto("/payments_overview");
  const resend = page.getByRole("button", { name: "Send the email again" });
  await expect(resend).toBeVisible();
  await endSession(page);
  await resend.click();
  await expect(page.getByText("Your session has ended. Please log in again.")).toBeVisible();
  await page.getByRole("button", { name: "Back" }).click();
  await expect(page).toHaveURL("/");
});

test("back, forward and reload show the page of the address", async ({ page }) => {
  const menu = page.getByRole("link", { name: "Sell something" });
  const login = page.getByRole("textbox", email);
  await page.goto("/navigation");
  await menu.click();
  await expect(page).toHaveURL("/sell");
  await expect(login).toBeVisible();

  await page.goBack();
  await expect(menu).toBeVisible();
  await page.goForward();
  await expect(page).toHaveURL("/sell");
  await expect(login).toBeVisible();

  await page.reload();
  await expect(login).toBeVisible();
  await page.goBack();
  await expect(menu).toBeVisible();
  await expect(page).toHaveURL("/navigation");
});

test("back closes what is open above the page, then the page", async ({ page }) => {
  await page.goto("/account");
  await signIn(page, "unconfirmed@zarnel.test");
  await page.getByRole("button", { name: "Menu" }).click();
  await page.getByRole("link", { name: "Language" }).click();
  const sheet = page.getByRole("dialog", { name: "Choose a language" });
  await expect(sheet).toBeVisible();

  // The browser stays where it is: there is no navigation to wait for.
  await pressBack(page);
  await expect(sheet).toBeHidden();
  await expect(page).toHaveURL("/unconfirmed_navigation");
  await page.goBack();
  await expect(page).toHaveURL("/account");
});

test("back closes the countries that somebody only looked at", async ({ page }) => {
  await page.goto("/");
  await page.getByRole("button", { name: "Menu" }).click();
  await page.getByRole("link", { name: "Greece" }).click();
  const sheet = page.getByRole("dialog", { name: "Choose your country" });
  await expect(sheet).toBeVisible();
  await pressBack(page);
  await expect(sheet).toBeHidden();
  await expect(page).toHaveURL("/navigation");
});

test("back leaves one page, also where that decides what back does", async ({ page }) => {
  await rememberSession(page);
  await page.goto("/mailbox");
  await page.goto("/categories");
  await page.getByRole("button", { name: "Menu" }).click();
  await page.getByRole("link", { name: "Zarnel Wallet" }).click();
  await expect(page.getByRole("tab", { name: "Wallet" })).toBeVisible();
  await pressBack(page);
  await expect(page.getByRole("link", { name: "Vehicle parts" })).toBeVisible();
  await expect(page).toHaveURL("/categories");
});

test("the arrow leads back to home as it was left", async ({ page }) => {
  // Safari says so of each step.
  await page.addInitScript(() => {
    Object.defineProperty(NavigateEvent.prototype, "userInitiated", { get: () => true });
  });
  await page.goto("/");
  await page.getByRole("switch", { name: "Favourite" }).first().waitFor();
  await scroll(page, 3000);
  const top = page.getByRole("link", { name: "Browse categories" });
  await expect(top).not.toBeInViewport();
  const card = await inSight(page.getByRole("link").filter({ hasText: "€" }));
  await card.click();
  await expect(page).toHaveURL(/\/product\//);
  await page.getByRole("button", { name: "Back" }).click();
  await expect(page).toHaveURL("/");
  await expect(page.getByRole("switch", { name: "Favourite" }).first()).toBeVisible();
  await expect(top).not.toBeInViewport();
});

test("a web page that gets no window of its own takes the app's", async ({ page }) => {
  await page.addInitScript(() => {
    window.open = () => null;
  });
  await page.route("**/support/gr", (route) => route.fulfill({ body: "" }));
  await page.goto("/navigation");
  await page.getByRole("link", { name: "Frequently asked questions" }).click();
  await expect(page).toHaveURL(/support/);
});

test("the keyboard opens a page, and is where it was once that is closed", async ({ page }) => {
  await page.goto("/");
  const categories = page.getByRole("link", { name: "Browse categories" });
  await categories.focus();
  await page.keyboard.press("Enter");
  await expect(page).toHaveURL("/categories");
  const back = page.getByRole("button", { name: "Back" });
  await expect(back).toBeVisible();
  await page.keyboard.press("Tab");
  await expect(back).toBeFocused();
  await page.goBack();
  await expect(categories).toBeFocused();

  // This page takes the focus for its field.
  const search = page.getByRole("link", { name: "Search on Zarnel" });
  await search.press("Enter");
  await expect(page.getByPlaceholder("Search on Zarnel")).toBeFocused();
  await page.goBack();
  await expect(search).toBeFocused();
});

test("the chosen language and country show at once and after a reload", async ({ page }) => {
  await page.goto("/navigation");
  await page.getByRole("link", { name: "Language" }).click();
  await page.getByRole("radio", { name: "Ελληνικά" }).click();
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page).toHaveURL("/");
  await page.goto("/navigation");
  await page.getByRole("link", { name: "Ελλάδα" }).click();
  await page.getByRole("radio", { name: "Κύπρος" }).click();
  await expect(page).toHaveURL("/");
  await page.goto("/navigation");
  await expect(page.getByRole("link", { name: "Κύπρος" })).toBeVisible();
});

test("a language that couldn't be fetched comes when it is chosen again", async ({ page }) => {
  const texts = /\/el-\w+\.js/;
  await page.route(texts, (route) => route.abort());
  await page.goto("/navigation");
  await page.getByRole("link", { name: "Language" }).click();
  await page.getByRole("radio", { name: "Ελληνικά" }).click();
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByRole("alert")).toContainText("No internet connection");

  await page.unroute(texts);
  await page.getByRole("button", { name: "Menu" }).click();
  await page.getByRole("link", { name: "Language" }).click();
  await expect(page.getByRole("radio", { name: "Ελληνικά" })).toBeChecked();
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByRole("link", { name: "Γλώσσα" })).toBeVisible();
});

test("a language whose texts went with the app's last version comes when it is chosen again", async ({
  page,
}) => {
  const texts = /\/el-\w+\.js/;
  const choose = async () => {
    await page.getByRole("link", { name: "Language" }).click();
    await page.getByRole("radio", { name: "Ελληνικά" }).click();
    await page.getByRole("button", { name: "Save" }).click();
  };
  await page.goto("/navigation");
  await page.route(texts, (route) => route.fulfill({ status: 404 }));
  await choose();
  await page.getByRole("button", { name: "Menu" }).click();
  const isNext = page.waitForRequest((request) => request.isNavigationRequest());
  await choose();
  await isNext;
  await page.unroute(texts);
  await expect(page.getByRole("link", { name: "Γλώσσα" })).toBeVisible();
});

test("a language that was lost at the start comes by itself, but takes away no page", async ({
  page,
}) => {
  await page.goto("/");
  await page.evaluate(() => {
    const key = "hydrated_box/AppEnvironmentCubit";
    const stored = localStorage.getItem(key) ?? "";
    localStorage.setItem(key, stored.replace('"lang":"en"', '"lang":"el"'));
  });
  const texts = /\/el-\w+\.js/;
  await page.route(texts, (route) => route.abort());
  await page.reload();
  await page.getByRole("link", { name: "Search on Zarnel" }).click();
  const field = page.getByPlaceholder("Search on Zarnel");
  await field.fill("ποδήλατο");

  const haveCome = page.waitForResponse(texts);
  await page.unroute(texts);
  await haveCome;
  await field.pressSequentially(" πόλης");
  await expect(field).toHaveValue("ποδήλατο πόλης");
  await page.goBack();
  await expect(page.getByRole("link", { name: "Δείτε τις κατηγορίες" })).toBeVisible();
});

test("an address that lacks what its page needs opens the nearest page", async ({ page }) => {
  await rememberSession(page);
  for (const [address, opened] of [
    ["/accept_payment/7", "/order/7"],
    ["/conversation/7", "/conversations"],
    ["/pdfview_page?url=https://elsewhere.example/a.pdf", "/"],
    ["/no_such_page", "/"],
  ] as const) {
    await page.goto(address);
    await expect(page).toHaveURL(opened);
  }
});

test("a page that gives way to another leaves what was opened above it", async ({ page }) => {
  await rememberSession(page);
  const order = "**/payments/orders/7";
  const letThrough = await holdBack(page, order);
  await page.goto("/integrated_shipment_route/7");
  await tellPhone(page, "openLink", `zarnel://user/messages/${known.conversation}`);
  await expect(page).toHaveURL(`/conversation/${known.conversation}`);
  const isAnswered = page.waitForResponse(order);
  letThrough();
  await isAnswered;
  await expect(page).toHaveURL(`/conversation/${known.conversation}`);
  await page.goBack();
  await expect(page).toHaveURL("/order/7");
});

test("a page that can't be fetched says why and leads back, and opens once it can", async ({
  page,
  context,
}) => {
  await page.goto("/categories");
  const category = page.getByText("Electronics");
  await expect(category).toBeVisible();
  await context.setOffline(true);
  const spoken = await page.evaluateHandle(() => {
    const texts = new Set<string | null>();
    new MutationObserver(() => {
      for (const { textContent } of document.querySelectorAll("[role=alert]"))
        texts.add(textContent);
    }).observe(document, { childList: true, subtree: true, characterData: true });
    return texts;
  });
  await category.click();
  const isOffline = page.getByText("No internet connection. Check it and try again.");
  await expect(isOffline).toBeVisible();
  expect(await spoken.evaluate((texts) => [...texts])).toEqual([await isOffline.textContent()]);
  await page.getByRole("button", { name: "Back" }).last().click();
  await expect(isOffline).toBeHidden();
  await category.click();
  // Perhaps the code went with the last version: the app looks whether it can be loaded anew.
  const isNotThere = page.waitForEvent("requestfailed", (request) => request.url() === page.url());
  await page.getByRole("button", { name: "Try again" }).click();
  await isNotThere;
  await expect(isOffline).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByText("Phones", { exact: true })).toBeVisible();
});

test('one tap on "Try again" asks for all that an outage has taken, also for what isn\'t in sight yet', async ({
  page,
  world,
}) => {
  await world.control("orders", {
    ...{ buyer: "maria@zarnel.test", seller: "nikos@zarnel.test" },
    courier: "elta-post",
  });
  const outage = /\/api\/|home_carousel/;
  await rememberSession(page);
  const opens = async (address: string, ...whole: Locator[]) => {
    await page.route(outage, (route) => route.abort());
    await page.goto(address);
    const retry = page.getByRole("button", { name: "Try again" }).first();
    await expect(retry).toBeVisible();
    await page.unroute(outage);
    await retry.click();
    for (const part of whole) await expect(part).toBeVisible();
  };
  await opens(`/order/${known.newOrder}`, page.getByRole("heading", { name: /^1\. / }));
  await opens(`/buy_it_now/${known.kite}`, page.getByText("How buying via Zarnel works"));
  const [slide, card] = [page.getByText("Buy and sell second-hand"), page.getByText("€")];
  await opens("/", slide.first(), card.first());
});

test("home's slides also come when their code gets lost only after the tap", async ({ page }) => {
  const cards = page.getByText("€");
  let asked = 0;
  await page.route("**/api/**", (route) => route.abort());
  await page.route(/home_carousel/, async (route) => {
    if (++asked === 2) await cards.first().waitFor();
    if (asked <= 2) await route.abort();
    else await route.continue();
  });
  await rememberSession(page);
  await page.goto("/");
  await expect.poll(() => asked).toBe(2);
  await page.unroute("**/api/**");
  await page.getByRole("button", { name: "Try again" }).first().click();
  await expect(page.getByText("Buy and sell second-hand").first()).toBeVisible();
});

test("a page that went with the last version of the app comes with the new one", async ({
  page,
}) => {
  await page.goto("/categories");
  let isOld = true;
  await page.route(/sub_categories-.*js/, (route) =>
    isOld ? route.fulfill({ status: 404 }) : route.continue(),
  );
  page.on("request", (request) => {
    if (request.isNavigationRequest()) isOld = false;
  });
  await page.getByText("Electronics").click();
  await page.getByRole("button", { name: "Try again" }).click();
  await expect(page.getByText("Phones", { exact: true })).toBeVisible();
});

/** What screen readers are told without being asked. */
async function whatIsSpoken(page: Page): Promise<string[]> {
  const browser = await page.context().newCDPSession(page);
  const { nodes } = await browser.send("Accessibility.getFullAXTree");
  const isLive = ({ properties = [] }: (typeof nodes)[number]) =>
    properties.some(({ name, value }) => name === "live" && value.value === "assertive");
  const live = new Set(nodes.filter(isLive).flatMap(({ childIds = [] }) => childIds));
  return nodes.filter(({ nodeId }) => live.has(nodeId)).map(({ name }) => name?.value);
}

test("each page has a title of its own, which screen readers are told", async ({ page }) => {
  for (const [address, title] of [
    ["/", "Zarnel"],
    ["/categories", "Browse categories – Zarnel"],
    [`/product/${known.motorcycle}`, "Μοτοσυκλέτα 650 κ.εκ., 2015, με σέρβις – Zarnel"],
    ["/search?q=bike", "bike – Zarnel"],
    ["/account", "Log in – Zarnel"],
    ["/navigation", "Menu – Zarnel"],
  ] as const) {
    await page.goto(address);
    await expect(page).toHaveTitle(title);
    await expect(page.getByRole("heading", { level: 1 }).first()).toBeAttached();
    await expect(page.locator("img:not([alt])")).toHaveCount(0);
  }
  await page.getByRole("link", { name: "Sell something" }).click();
  await expect(page).toHaveTitle("Log in – Zarnel");
  await expect.poll(() => whatIsSpoken(page)).toContain("Log in");
  await page.goBack();
  await expect(page).toHaveTitle("Menu – Zarnel");
});

test("after a change of country, back leaves home", async ({ page }) => {
  await page.goto("/mailbox");
  await page.goto("/categories");
  await page.getByRole("link", { name: "Vehicle parts" }).click();
  await page.getByRole("button", { name: "Menu" }).click();
  await page.getByRole("link", { name: "Greece" }).click();
  await page.getByRole("radio", { name: "Bulgaria" }).press("ArrowDown");
  await expect(page.getByRole("radio", { name: "Cyprus" })).toBeFocused();
  await page.keyboard.press("Space");
  await expect(page.getByRole("link", { name: "Browse categories" })).toBeVisible();
  await expect(page).toHaveURL("/");
  await page.goBack();
  await expect(page).toHaveURL("/mailbox");
});

test("a link reaches the running app, and leads through the sign-in where that is needed", async ({
  page,
}) => {
  await page.goto("/");
  await page.getByRole("switch", { name: "Favourite" }).first().waitFor();
  await tellPhone(page, "openLink", "https://www.zarnel.gr/payments/orders/77");
  await signIn(page, "maria@zarnel.test");
  await expect(page).toHaveURL("/order/77");
});

test("a link that comes before the app is drawn leads on once it is", async ({ page }) => {
  const letThrough = await holdBack(page, "**/*.ttf");
  // The app waits for its letters only so long.
  await page.clock.install();
  await page.clock.pauseAt(Date.now() + 60_000);
  const isAtWork = page.waitForRequest("**/categories/all*");
  await page.goto("/", { waitUntil: "commit" });
  await isAtWork;
  await tellPhone(page, "openLink", `zarnel://items/${known.kite}`);
  await page.clock.resume();
  letThrough();
  await expect(page).toHaveURL(new RegExp(`${known.kite}`));
  await expect(page.getByRole("button", { name: /^Buy now/ })).toBeVisible();
});

test("the link that the app was started with leads on once", async ({ page }) => {
  await rememberSession(page);
  await page.goto("/");
  await tellPhone(page, "choose", { startLink: `zarnel://user/messages/${known.conversation}` });
  await page.reload();
  await expect(page).toHaveURL(`/conversation/${known.conversation}`);
  await expect(page.getByRole("heading", { name: "Νίκος Γεωργίου" })).toBeVisible();
});

test("a push message whose tap started the app opens its page", async ({ page }) => {
  await rememberSession(page);
  await page.goto("/");
  await tellPhone(page, "choose", { launchMessage: { web_url: "zarnel://payments/orders/77" } });
  await page.reload();
  await expect(page).toHaveURL("/order/77");
});

test("crafted links lead nowhere", async ({ page, context }) => {
  await rememberSession(page);
  await page.goto("/");
  await page.getByRole("switch", { name: "Favourite" }).first().waitFor();
  const asked: string[] = [];
  page.on("request", (request) => asked.push(new URL(request.url()).pathname));
  const site = "https://www.zarnel.gr";
  for (const link of [
    `${site}/users/..%2Fme`,
    `${site}/user/messages/..%2F..%2Fme%3Fa=1`,
    `${site}/users/${"9".repeat(3000)}`,
  ]) {
    await tellPhone(page, "openLink", link);
    const refusal = page.getByText("We couldn't find what you are looking for");
    await expect(refusal).toBeVisible();
    await tellPhone(page, "openLink", `${site}/browse`); // This link leads nowhere, and takes the message away.
    await expect(refusal).toBeHidden();
  }
  await tellPhone(page, "openLink", "javascript:document.title='taken'");
  await tellPhone(page, "openLink", "file:///etc/passwd");
  await page.waitForTimeout(300);
  await expect(page).toHaveURL("/");
  expect(asked.filter((path) => path.endsWith("/api/me"))).toEqual([]);
  expect(context.pages()).toHaveLength(1);
});

/** Maria has saved this search. */
async function saveSearch(page: Page): Promise<string> {
  const saved = await page.request.post("/sites/gr/api/me/searches", {
    headers: await rightsOf(page),
    data: { q: "kite" },
  });
  return `zarnel://user/searches/${(await saved.json()).id}`;
}

test("a link to somebody else's search says that it can't be opened", async ({ page }) => {
  await rememberSession(page, "nikos@zarnel.test");
  await page.goto("/");
  await page.getByRole("switch", { name: "Favourite" }).first().waitFor();
  await tellPhone(page, "openLink", await saveSearch(page));
  await expect(page.getByText("You can't open this saved search.")).toBeVisible();
  await expect(page).toHaveURL("/");
});

for (const visitor of ["isn't signed in", "doesn't know yet that their session is over"]) {
  test(`whoever ${visitor} signs in first to see the order, conversation or search that a link is for`, async ({
    page,
  }) => {
    const search = await saveSearch(page);
    // On a slow line a page's code comes long after the tap.
    await page.route(/order_page-/, async (route) => {
      await wait(1500);
      await route.fallback();
    });
    if (visitor !== "isn't signed in") await rememberSession(page);
    await page.goto("/");
    await page.getByRole("switch", { name: "Favourite" }).first().waitFor();
    if (visitor !== "isn't signed in") await endSession(page);
    await tellPhone(page, "openLink", `zarnel://payments/orders/${known.orderToPay}`);
    await signIn(page, "maria@zarnel.test");
    await expect(page.getByText(`Order no. ${known.orderToPay}`)).toBeVisible();
    await page.goBack();
    await expect(page).toHaveURL("/");

    await endSession(page);
    await tellPhone(page, "openLink", `zarnel://user/messages/${known.conversation}`);
    await signIn(page, "maria@zarnel.test");
    await expect(page.getByRole("textbox", { name: "Write a message" })).toBeVisible();
    await page.goBack();
    await expect(page).toHaveURL("/");

    await endSession(page);
    await tellPhone(page, "openLink", search);
    await signIn(page, "maria@zarnel.test");
    await expect(page.getByText("Kite").first()).toBeVisible();
    await page.goBack();
    await expect(page).toHaveURL("/");
  });
}
