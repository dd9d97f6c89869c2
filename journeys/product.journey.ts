import type { Page, Route } from "@playwright/test";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { rememberSession } from "./support/remembered_session.ts";
import { scroll } from "./support/scroll.ts";
import { signIn } from "./support/sign_in.ts";

const motorcycle = `/product/${known.motorcycle}`;
const title = (page: Page) => page.getByRole("heading", { level: 1 });
const heart = (page: Page) => page.getByRole("switch", { name: "Favourite" }).first();
const photos = (page: Page) => page.getByRole("button", { name: "Photo gallery" });

for (const opener of ["/", "/search?q=μαχαίρια"]) {
  test(`a card at ${opener} opens with its photo, title and price at once`, async ({ page }) => {
    const letThrough = await holdBack(page, /items\/\d+\.json/);
    await page.goto(opener);
    const card = page.getByRole("link").filter({ hasText: "€", hasNotText: "Sold" }).first();
    const [, name = "", price = ""] =
      /^(.*?)(\d[\d.]*,\d\d\s€)/.exec((await card.textContent()) ?? "") ?? [];
    const photo = await card.getByRole("presentation").first().getAttribute("src");
    await card.click();
    await expect(title(page)).toHaveText(name);
    await expect(page.getByText(price).last()).toBeVisible();
    await expect(photos(page).locator(`img[src="${photo}"]`)).toBeVisible();
    await expect(page.getByText("Description")).toBeHidden();

    letThrough();
    await expect(page.getByText("Description")).toBeVisible();
    await expect(title(page)).toHaveText(name);
  });
}

test("photos are swiped through, and looked at from near", async ({ page }) => {
  await page.goto(motorcycle);
  await expect(page.getByText("1/3")).toBeVisible();
  await page.mouse.move(380, 300);
  await page.mouse.down();
  await page.mouse.move(30, 300, { steps: 20 });
  await page.mouse.up();
  await expect(page.getByText("2/3")).toBeVisible();

  await photos(page).click();
  await expect(page.getByRole("button", { name: "Close" })).toBeVisible();
  const photo = page.getByRole("img", { name: "με σέρβις 2/3" });
  const width = async () => (await photo.boundingBox())?.width;
  const whole = await width();
  await photo.dblclick();
  await expect.poll(width).toBeGreaterThan(2 * (whole as number));
  await photo.dblclick();
  await expect.poll(width).toBe(whole);
  await page.keyboard.press("ArrowRight");
  await expect(page.getByRole("img", { name: "με σέρβις 3/3" })).toBeInViewport();
  await page.keyboard.press("Escape");
  await expect(page.getByRole("button", { name: "Close" })).toBeHidden();
  await expect(page.getByText("2/3")).toBeVisible();
});

test("a press on the first photo counts although the others come before its end", async ({
  page,
}) => {
  const letThrough = await holdBack(page, /thumbnail_slide_show/);
  await page.goto(motorcycle);
  await expect(page.getByText("Description")).toBeVisible();
  await photos(page).hover();
  await page.mouse.down();
  letThrough();
  await expect(page.getByText("1/3")).toBeVisible();
  await page.mouse.up();
  await expect(page.getByRole("button", { name: "Close" })).toBeVisible();
});

test("after the photos the keyboard goes on where it was, also when the strip at the top has opened them", async ({
  page,
}) => {
  await page.goto(motorcycle);
  const ask = page.getByRole("button", { name: "Ask a question" });
  await expect(page.getByText("Description")).toBeVisible();
  await scroll(page, 600);
  await ask.focus();
  await page.touchscreen.tap(150, 28);
  const close = page.getByRole("button", { name: "Close" });
  await close.click();
  await expect(close).toBeHidden();
  await expect(ask).toBeFocused();
});

test("photos in full size offer what can be done by now", async ({ page }) => {
  await rememberSession(page, "maria@zarnel.test");
  await page.addInitScript(() => localStorage.removeItem("personal/user_record"));
  const tellWhoIsHere = await holdBack(page, /api\/me$/);
  // The listing as a visitor gets it.
  await page.route(`**/items/${known.painting}.json*`, (route) => {
    const { authorization: _, ...headers } = route.request().headers();
    return route.continue({ headers });
  });
  await page.goto(`/product/${known.painting}`);
  await photos(page).click();
  await expect(page.getByRole("button", { name: "Close" })).toBeVisible();
  const buy = page.getByRole("button", { name: "Buy now", exact: true });
  const ask = page.getByRole("button", { name: "Ask a question", exact: true });
  await expect(buy).toBeVisible();
  await expect(ask).toBeVisible();
  // The listing is her own.
  tellWhoIsHere();
  await expect(buy).toBeHidden();
  await expect(ask).toBeHidden();
});

for (const buyer of ["a visitor", "somebody signed in"]) {
  test(`a listing that was sold meanwhile says so to ${buyer} who wants to buy it`, async ({
    page,
  }) => {
    if (buyer !== "a visitor") await rememberSession(page);
    // The page learnt this while the listing was for sale.
    await page.route(
      `**/items/${known.soldConsole}.json*`,
      async (route) => {
        const url = route.request().url().replace(known.soldConsole, known.kite);
        const { item } = await (await route.fetch({ url })).json();
        await route.fulfill({ json: { item: { ...item, id: known.soldConsole } } });
      },
      { times: 1 },
    );
    await page.goto(`/product/${known.soldConsole}`);
    await page.getByRole("button", { name: /^Buy now/ }).click();
    await expect(page.getByText("Sold safely via Zarnel with buyer protection")).toBeVisible();
    await expect(page).toHaveURL(`/sold_product/${known.soldConsole}`);
  });
}

test("a description is read in one's own language and as it was written", async ({ page }) => {
  await page.goto(motorcycle);
  const original = page.getByText(/σέρβις και τα δύο κλειδιά/);
  await expect(original).toBeVisible();
  await page.getByRole("button", { name: "See translation" }).click();
  await expect(page.getByText(/both keys/)).toBeVisible();
  await page.getByRole("button", { name: "Show original" }).click();
  await expect(original).toBeVisible();
});

test("a visitor's heart leads through signing in and back, where it can be given", async ({
  page,
}) => {
  await page.goto(motorcycle);
  await heart(page).click();
  await signIn(page, "nikos@zarnel.test");
  await expect(page).toHaveURL(motorcycle);
  await expect(heart(page)).not.toBeChecked();
  const isKept = page.waitForResponse(/\/me\/favorites\//);
  await heart(page).click();
  await expect(heart(page)).toBeChecked();
  await isKept;
  await page.reload();
  await expect(heart(page)).toBeChecked();
});

test("a heart or a follow that is refused goes back and says so, wherever it is", async ({
  page,
}) => {
  await rememberSession(page, "eleni@zarnel.test");
  const refuseOnce = (message: string) => {
    const refuse = (route: Route) => route.fulfill({ status: 500, json: { message } });
    return page.route(/\/me\/(favorites|follows)\//, refuse, { times: 1 });
  };
  for (const [address, control, message] of [
    ["/", heart(page), "Not on a card"],
    [motorcycle, heart(page), "Not at the listing"],
    [motorcycle, page.getByRole("switch", { name: "Follow" }), "Not this seller"],
  ] as const) {
    await page.goto(address);
    await expect(control).not.toBeChecked();
    await refuseOnce(message);
    await control.click();
    await expect(page.getByText(message)).toBeVisible();
    await expect(control).not.toBeChecked();
    await control.click();
    await expect(control).toBeChecked();
  }

  await page.goto(`/search?seller=${known.nikos}`);
  const follow = page.getByRole("button", { name: "Follow", exact: true });
  await refuseOnce("Not here either");
  await follow.click();
  await expect(page.getByText("Not here either")).toBeVisible();
  await follow.click();
  await expect(page.getByRole("button", { name: "Following" })).toBeVisible();
});

test("a link is copied also where the browser keeps its clipboard from the page", async ({
  page,
  context,
}) => {
  await context.grantPermissions(["geolocation"]); // This refuses all others.
  await page.goto(motorcycle);
  await page.getByRole("button", { name: "Share" }).click();
  await expect(page.getByRole("alert")).toContainText("The link has been copied.");

  await page.goto("/login");
  const field = page.getByRole("textbox", { name: "Email" });
  await field.press("ControlOrMeta+V");
  await expect(field).toHaveValue(new RegExp(known.motorcycle));
});

test("a listing of which little is known shows that much", async ({ page }) => {
  await page.route(`**/items/${known.motorcycle}.json*`, (route) =>
    route.fulfill({
      json: {
        item: {
          id: known.motorcycle,
          title: "Bare",
          description: "No more than this",
          images: [],
          metadata: [{ label: "Extras", type: "multi" }],
          is_favorite: false,
          allow_translation: false,
        },
      },
    }),
  );
  await page.goto(motorcycle);
  await expect(title(page)).toHaveText("Bare");
  await expect(page.getByText("No more than this")).toBeVisible();
  await expect(page.getByText("Report this ad")).toBeVisible();
});

test("a listing that can't be loaded says why, and its page closes", async ({ page, world }) => {
  await page.goto("/");
  const card = page.getByRole("link").filter({ hasText: "€", hasNotText: "Sold" }).first();
  await expect(card).toBeVisible();
  await page.route(/items\/\d+\.json/, (route) => route.abort());
  await card.click();
  await expect(page.getByText("No internet connection")).toBeVisible();
  await expect(card).toBeInViewport();
  await page.unroute(/items\/\d+\.json/);

  await world.fail({
    path: `/items/${known.motorcycle}.json`,
    status: 500,
    message: "Come back later",
  });
  await page.goto(motorcycle);
  await expect(page.getByText("Come back later")).toBeVisible();
  await expect(page).toHaveURL("/");
});

test("who tries again after a dialog has failed is still at the listing", async ({ page }) => {
  await page.addInitScript((id) => {
    if (sessionStorage.getItem("hasFailed")) return;
    localStorage.setItem("personal/new_created_product", id);
    const { focus } = HTMLElement.prototype;
    HTMLElement.prototype.focus = function (options) {
      if (!this.closest("[role=dialog]")) return focus.call(this, options);
      sessionStorage.setItem("hasFailed", "true");
      throw new Error("The dialog can't be shown");
    };
  }, known.motorcycle);
  await page.goto(motorcycle);
  await page.getByRole("button", { name: "Try again" }).click();
  await expect(page.getByText("Description")).toBeVisible();
  await expect(page).toHaveURL(motorcycle);
});

test("a listing that nothing resembles ends without placeholders", async ({ page }) => {
  await page.route(/\/similar$/, (route) => route.fulfill({ json: { items: [] } }));
  await page.goto(motorcycle);
  await expect(page.getByText("Description")).toBeVisible();
  await expect(page.getByText("More like this")).toBeVisible();
  await scroll(page, 900);
  await expect(page.getByText("More from this seller")).toBeVisible();
  await expect(page.getByText("More like this")).toBeHidden();
});

test("other listings are asked for when the user scrolls, and again after a failure", async ({
  page,
  world,
}) => {
  const requests: string[] = [];
  page.on("request", (request) => requests.push(request.url()));
  const asked = () => requests.filter((url) => url.endsWith("/seller-other")).length;
  await world.fail({ path: `/items/${known.motorcycle}/seller-other`, status: 500, times: 99 });
  await page.goto(motorcycle);
  await expect(page.getByText("Description")).toBeVisible();
  expect(asked()).toBe(0);

  await scroll(page, 900);
  const retry = page.getByRole("button", { name: "Try again" });
  await expect(retry).toBeVisible();
  // On a busy machine one turn of the wheel may look like two.
  await expect(async () => {
    const count = asked();
    await page.waitForTimeout(500);
    expect(asked()).toBe(count);
  }).toPass();
  await world.reset();
  await retry.click();
  await expect(page.getByText("More from this seller")).toBeVisible();
  await expect(page.getByRole("link").filter({ hasText: "€" }).last()).toBeVisible();
});

test("listings that were left leave no listeners behind", async ({ page }) => {
  const browser = await page.context().newCDPSession(page);
  await browser.send("Performance.enable");
  const listeners = async () => {
    await browser.send("HeapProfiler.collectGarbage");
    const { metrics } = await browser.send("Performance.getMetrics");
    return metrics.find(({ name }) => name === "JSEventListeners")?.value ?? Number.NaN;
  };
  const visit = async () => {
    await page.getByRole("link", { name: "Μοτοσυκλέτα" }).first().click();
    await expect(page.getByText("Description")).toBeVisible();
    await page.goBack();
    await expect(page.getByText("Description")).toBeHidden();
  };
  await page.goto("/");
  for (let visits = 0; visits < 2; visits++) await visit();
  const before = await listeners();
  for (let visits = 0; visits < 8; visits++) await visit();
  // Some belong to what home has loaded meanwhile.
  await expect.poll(listeners).toBeLessThan(before + 50);
});
