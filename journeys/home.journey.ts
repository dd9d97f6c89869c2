/*
 * Goes through the home page as a visitor would: feeds, hearts, promotions, followed sellers,
 * search, categories and the questions of a first start. What a test needs is usually prepared
 * before the page is opened: `world` changes the configuration or makes requests fail,
 * `rememberSession` provides a user, and routes or `holdBack` interfere with single requests. The
 * locators are looked up anew at each use, so they stay valid when the page is drawn again or
 * reloaded. Where a test waits for one request or answer, the wait is set up before the action
 * that causes it.
 */
import type { Page } from "@playwright/test";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { rememberSession } from "./support/remembered_session.ts";
import { heartInSight, scroll } from "./support/scroll.ts";
import { signIn } from "./support/sign_in.ts";
import { translate } from "./support/translate.ts";

/**
 * Hearts come with the listings, so many tests take the first visible one as the sign that a feed
 * has loaded.
 */
const hearts = (page: Page) => page.getByRole("switch", { name: "Favourite" });
/**
 * Matches a name that begins or ends with "Sold", but not one that has it in the middle.
 */
const sold = (page: Page) => page.getByRole("link", { name: /^Sold|Sold$/ });
const tab = (page: Page, name: string) => page.getByRole("tab", { name });
const searchBar = (page: Page) => page.getByRole("link", { name: "Search on Zarnel" });

test("home's slides come although the first pictures hang", async ({ page }) => {
  // The handler neither answers nor passes the request on, so the pictures stay on their way for
  // the whole test.
  await page.route("**/pictures/**", () => {});
  await rememberSession(page);
  await page.goto("/");
  await expect(page.getByText("Buy and sell second-hand").first()).toBeVisible();
});

test("home shows what was sold and three feeds, and asks for each only once", async ({ page }) => {
  // A list rather than a set, so that a feed asked for twice shows up twice. It is filled from
  // before the page opens.
  const asked: string[] = [];
  page.on("request", (request) => {
    // The query is dropped and only the part after `/items/` is kept:
    // `/sites/gr/api/items/trending` becomes `trending`.
    const path = new URL(request.url()).pathname;
    if (path.includes("/api/items/")) asked.push(path.replace(/.*\/items\//, ""));
  });
  await page.goto("/");
  await expect(page.getByRole("heading", { name: "Just sold" })).toBeVisible();
  await expect(tab(page, "For you")).toHaveAttribute("aria-selected", "true");
  await expect(hearts(page).first()).toBeVisible();
  await tab(page, "Trending").click();
  await expect(hearts(page).first()).toBeVisible();
  await tab(page, "For you").click();
  // Going back to a feed must not fetch it again; this leaves time for such a request to be seen.
  await page.waitForTimeout(300);
  // Sorted, because the order in which the requests go out doesn't matter here.
  expect(asked.sort()).toEqual(["personal-feed", "recently-sold", "trending"]);
});

test("a mouse drags the strip of sold listings without opening one", async ({ page }) => {
  await page.goto("/");
  // Makes sure that the strip is longer than the window, or the check after the drag would prove
  // nothing.
  await expect(sold(page).last()).not.toBeInViewport();
  await sold(page).nth(3).hover();
  await page.mouse.down();
  // Goes far past the left edge, in steps, so the page gets several moves as it would from a hand.
  await page.mouse.move(-2000, 200, { steps: 5 });
  await page.mouse.up();
  await expect(sold(page).last()).toBeInViewport();
  // Letting go over a link could count as a click on it, and the address would change then.
  await expect(page).toHaveURL("/");
});

test("a feed that fails is tried again; sold listings that can't be had leave no trace", async ({
  page,
  world,
}) => {
  // Both failures have to be set before the page opens, as home asks for these lists at once.
  // Nothing lifts them before "Try again", so the test counts on the feed's failure being used up
  // by then.
  await world.fail({ path: "/items/recently-sold", status: 400 });
  await world.fail({ path: "/items/personal-feed", status: 400, message: "Not today" });
  await page.goto("/");
  await expect(page.getByText("Not today").first()).toBeVisible();
  await expect(page.getByText("Just sold")).toBeHidden();
  // The message leaves the menu in reach.
  await page.getByRole("button", { name: "Menu" }).click({ trial: true });
  await page.getByRole("button", { name: "Try again" }).click();
  await expect(hearts(page).first()).toBeVisible();
});

test("an app that is too old asks for its update, wherever it was opened", async ({
  page,
  world,
}) => {
  // A minimum this high makes the running app too old.
  await world.control("configuration", { minimumVersion: "99.0.0" });
  await page.goto("/categories");
  const dialog = page.getByRole("dialog", { name: "Time to update" });
  await dialog.getByRole("button").first().click({ trial: true });
  // A click beside a dialog and the Escape key are the usual ways to be rid of one, and neither
  // may work here.
  await page.mouse.click(200, 60);
  await page.keyboard.press("Escape");
  // Without this pause the check could pass while the dialog was still on its way out.
  await page.waitForTimeout(400);
  await expect(dialog).toBeVisible();
});

test("the nearby feed waits for a place, or begins at the one of the profile", async ({ page }) => {
  await page.goto("/");
  await tab(page, "Nearby").click();
  await expect(page.getByText("Choose a location to see the ads around it.")).toBeVisible();

  // The session is put in place while the page is open, so it takes a reload for the app to start
  // with it.
  await rememberSession(page);
  await page.reload();
  await tab(page, "Nearby").click();
  await expect(hearts(page).first()).toBeVisible();
  await expect(page.getByText("Choose a location to see the ads around it.")).toBeHidden();
});

test("the feeds are made anew for who signs in", async ({ page }) => {
  await page.goto("/");
  await expect(hearts(page).first()).toBeVisible();
  await page.getByRole("button", { name: "Menu" }).click();
  await page.getByText("Log in").click();
  // The visitor's own request for this feed is over, as a heart was visible, so the next one
  // belongs to the user who signs in. The long timeout covers the whole signing in.
  const feed = page.waitForRequest(/personal-feed/, { timeout: 60_000 });
  await signIn(page, "maria@zarnel.test");
  expect((await feed).headers().authorization).toMatch(/^Bearer /);
});

test("a visitor who signs in for a heart is back at that listing", async ({ page }) => {
  await page.goto("/");
  await expect(hearts(page).first()).toBeVisible();
  await scroll(page, 2500);
  const heart = await heartInSight(page);
  // The box holds the exact place on the screen. Being back at the listing means the same pixels,
  // not just the same page.
  const place = await heart.boundingBox();
  await heart.click();
  await signIn(page, "nikos@zarnel.test");
  await expect.poll(() => heart.boundingBox()).toEqual(place);
  // The first click only led to signing in. Had it set the heart as well, this one would take it
  // back and the last check would fail.
  await heart.click();
  await expect(heart).toBeChecked();
});

test("who signs in for a heart sees the own ones on what was there before", async ({ page }) => {
  await page.goto("/");
  const own = page.getByRole("switch", { name: "Favourite", checked: true });
  // A count of zero is also true of an empty page, so the feed has to be there before the next
  // line means something.
  await expect(hearts(page).first()).toBeVisible();
  await expect(own).toHaveCount(0);
  await hearts(page).first().click();
  await signIn(page, "maria@zarnel.test");
  // A retried check: the favourites may arrive some time after the listings, which are already on
  // the screen.
  await expect(own).not.toHaveCount(0);
});

test("the configuration decides whether followed sellers take the nearby tab's place", async ({
  page,
  world,
}) => {
  await world.control("configuration", { seller_feed: true });
  // With the configuration held back, the page has to do without it at first and shows "Nearby".
  // Letting it through then swaps the tab on a page that is already open.
  const letThrough = await holdBack(page, /app\.json/);
  await page.goto("/");
  await expect(tab(page, "Nearby")).toBeVisible();
  letThrough();
  await expect(tab(page, "Following")).toBeVisible();
  await expect(tab(page, "Nearby")).toBeHidden();
});

test("promotions go on by themselves and lead somewhere", async ({ page, world }) => {
  // The end of the campaign is what the slide shows as "until 25/03".
  const days = { starts_at: "2026-01-01T00:00:00Z", ends_at: "2026-03-25T00:00:00Z" };
  const campaign = { type: "free_box_now_l2l", name: "free", ...days };
  await world.control("configuration", { discount_campaigns: [campaign] });
  await page.goto("/");
  const slide = (name: string) => page.getByRole("link", { name: new RegExp(name) });
  await expect(slide("Free BOX NOW delivery until 25/03")).toBeInViewport({ ratio: 0.8 });
  // Nothing is done between these two checks, so the second slide can come into view only by
  // itself.
  await expect(slide("The season of two wheels")).toBeInViewport({ ratio: 0.8 });
  await slide("The season of two wheels").click();
  await expect(page).toHaveURL(/\/search\?.*710/);
});

test("promotions go on where the browser translates the page", async ({ page }) => {
  await page.goto("/");
  const slide = (name: string) => page.getByRole("link", { name: new RegExp(name) });
  await expect(slide("Buy and sell")).toContainText(/from \w/); // It is typed, and deleted again.
  // Comes right after the typed text was seen, so the translation meets a slide whose text is
  // still changing.
  await translate(page);
  await expect(slide("The season of two wheels")).toBeInViewport({ ratio: 0.8 });
});

test("the keyboard passes each promotion once, and they wait for it", async ({ page }) => {
  // Has to come before the page is opened, so that the timers of the promotions run on this clock
  // from the start.
  await page.clock.install();
  await page.goto("/");
  const slide = page.getByRole("link", { name: /Buy and sell/ });
  await expect(slide).toBeInViewport({ ratio: 0.8 });
  await page.keyboard.press("Tab");
  await slide.focus();
  // Eight seconds pass for the page's timers without the test waiting for them. With the focus on
  // it, the slide has to stay.
  await page.clock.runFor(8000);
  await expect(slide).toBeInViewport({ ratio: 0.8 });
  await page.keyboard.press("Shift+Tab");
  // A focus inside a part that is hidden from screen readers would be a stop that they can't
  // announce.
  await expect(page.locator("[aria-hidden=true] :focus")).toHaveCount(0);
});

test("a promotion comes to rest wherever the mouse lets go of it", async ({ page }) => {
  await page.emulateMedia({ reducedMotion: "reduce" }); // Promotions don't go on by themselves then.
  await page.goto("/");
  const slide = (name: string) => page.getByRole("link", { name: new RegExp(name) });
  await expect(slide("Buy and sell")).toBeInViewport({ ratio: 0.8 });
  const { y = 0, height = 0 } = (await slide("Buy and sell").boundingBox()) ?? {};
  await page.mouse.move(300, y + 20);
  await page.mouse.down();
  // Pulls 220 pixels to the left and ends 200 pixels below the slide, so the button is let go
  // outside the strip.
  await page.mouse.move(80, y + height + 200, { steps: 5 });
  await page.mouse.up();
  // Stricter than the 0.8 used elsewhere: a slide that stopped just short of its place would fail.
  await expect(slide("The season of two wheels")).toBeInViewport({ ratio: 0.99 });
  await expect(page).toHaveURL("/");
});

/**
 * Used by the test of the prize draw and by the one of the first start. Its end is the "25/03" in
 * the name of the promotion.
 */
const draw = {
  type: "escrow_lottery",
  name: "spring",
  starts_at: "2026-01-01T00:00:00Z",
  ends_at: "2026-03-25T00:00:00Z",
};

test.describe("in a wide window", () => {
  test.use({ viewport: { width: 1400, height: 900 } });

  test("the wheel also scrolls beside the column", async ({ page }) => {
    await page.goto("/");
    const top = page.getByRole("link", { name: "Browse categories" });
    await expect(top).toBeInViewport();
    await expect(hearts(page).first()).toBeVisible();
    // The wheel scrolls what is under the pointer, which therefore has to stand beside the column
    // first, at 1300 of 1400 pixels.
    await page.mouse.move(1300, 600);
    await page.mouse.wheel(0, 1500);
    await expect(top).not.toBeInViewport();
  });
});

test("a prize draw is announced once, and its promotion tells of it again", async ({
  page,
  world,
}) => {
  await world.control("configuration", { discount_campaigns: [draw] });
  await page.goto("/");
  const dialog = page.getByRole("dialog", { name: "Buy safely and win" });
  await dialog.getByRole("button", { name: "Got it" }).click();
  await expect(dialog).toBeHidden();
  await page.reload();
  // If the draw were announced again after the reload, its dialog would be in front of this link
  // and keep the click from it.
  await page.getByRole("link", { name: /Buy or sell via Zarnel by 25\/03/ }).click();
  await expect(dialog).toHaveCount(1);
  await page.getByRole("button", { name: "Close" }).click();
  await expect(dialog).toBeHidden();
});

test("the timeline shows what followed sellers added, and then others", async ({ page, world }) => {
  await rememberSession(page);
  await world.control("configuration", { seller_feed: true });
  const refuse = { status: 400, json: { message: "Not today" } };
  // Only the first request for page 2 is refused. The route is used up after that, so "Try again"
  // gets through to the server.
  await page.route(/seller-feed\?.*page=2/, (route) => route.fulfill(refuse), { times: 1 });
  await page.goto("/");
  await tab(page, "Following").click();
  const sellers = page.getByRole("switch", { name: /^Follow:/ });
  await expect(sellers.first()).toBeChecked();
  const button = (name: string) => page.getByRole("button", { name });
  const tryAgain = button("Try again");
  // How many listings come before the second page isn't known, so this scrolls until the failure
  // is in sight.
  while (!(await tryAgain.isVisible())) await scroll(page, 9000);
  // A later turn clicks only if the button is still there. Otherwise a retry that had worked after
  // all would leave the click waiting for nothing.
  await expect(async () => {
    // A tap within 100 ms of the failed request passes for a part of it. Only a robot is as quick.
    if (await tryAgain.isVisible()) await tryAgain.click();
    await expect(tryAgain).toBeHidden({ timeout: 1000 });
  }).toPass();
  while (!(await button("Inspire me").isVisible())) await scroll(page, 9000);

  const stranger = page.getByRole("switch", { name: /^Follow:/, checked: false }).first();
  await expect(async () => {
    // What is drawn above the button may push it away from under the finger.
    await button("Inspire me").click();
    await expect(stranger).toBeVisible({ timeout: 5000 });
  }).toPass();
  // The name is kept because `stranger` looks for a switch that is off. Once this seller is
  // followed, it would find another one or none.
  const name = (await stranger.getAttribute("aria-label")) as string;
  await stranger.click();
  await expect(page.getByRole("switch", { name, checked: true }).first()).toBeVisible();
});

test("a visitor who signs in to follow a seller does", async ({ page, world }) => {
  await world.control("configuration", { seller_feed: true });
  await page.goto("/");
  await tab(page, "Following").click();
  const seller = page.getByRole("switch", { name: /^Follow:/ }).first();
  await seller.click();
  // The wait begins before signing in, since the follow is sent afterwards without a second click.
  // A minute leaves room for the whole form.
  const followed = page.waitForResponse(/me\/follows\//, { timeout: 60_000 });
  await signIn(page, "nikos@zarnel.test");
  expect((await followed).ok()).toBe(true);
  await expect(seller).toBeChecked();
});

test("the search bar finds listings, and back is home where it was", async ({ page }) => {
  await page.goto("/");
  await searchBar(page).click();
  await expect(page.getByPlaceholder("Search on Zarnel")).toBeFocused();
  // A phone's keyboard is still composing the word when its key "Search" is pressed.
  const keyboard = await page.context().newCDPSession(page);
  const word = { text: "bike", selectionStart: 4, selectionEnd: 4 };
  // Sets the word as one that is still being composed, with the cursor behind its 4 letters.
  // Ordinary typing would finish each letter, and Enter would meet a different state.
  await keyboard.send("Input.imeSetComposition", word);
  await page.keyboard.press("Enter");
  await expect(page).toHaveURL(/\/search\?q=bike/);
  await page.goBack();
  await expect(searchBar(page)).toBeVisible();
  await expect(hearts(page).first()).toBeVisible();
});

test("categories lead down to listings, survive a reload and are remembered", async ({ page }) => {
  await page.goto("/");
  await page.getByRole("link", { name: "Browse categories" }).click();
  await expect(page).toHaveURL("/categories");
  // Nothing has been visited yet. This makes the heading at the end proof that the visit below was
  // remembered.
  await expect(page.getByRole("heading", { name: "Recent" })).toBeHidden();

  await page.getByRole("link", { name: "Vehicle parts" }).click();
  await expect(page).toHaveURL(/\/sub_categories\/\d+/);
  const leaf = page.getByRole("link", { name: "Wheels and tyres" });
  await expect(leaf).toBeVisible();
  // After a reload the page has only its address to go by, so the subcategories must come from
  // that alone.
  await page.reload();
  await leaf.click();
  await expect(page).toHaveURL(/\/search\?.*210/);

  await page.goto("/categories");
  await expect(page.getByRole("heading", { name: "Recent" })).toBeVisible();
  await expect(page.getByRole("link", { name: /Wheels and tyres/ })).toBeVisible();
});

test("a purchase that needed another country goes on there, once", async ({ page }) => {
  await rememberSession(page);
  // Runs before the page's own scripts at each load, so the app finds the purchase in its storage
  // when it starts.
  await page.addInitScript((adId) => {
    // The mark lasts as long as the tab. Without it, the second visit would plant the purchase
    // again and be sent away once more by the test itself.
    if (sessionStorage.getItem("hasRedirection")) return;
    sessionStorage.setItem("hasRedirection", "true");
    const key = "hydrated_box/AppEnvironmentCubit";
    // Whatever the app has stored here already is kept, and only the redirection is added.
    const state = JSON.parse(localStorage.getItem(key) ?? "{}");
    state.redirectionRouteData = {
      redirectionRoute: "/buy_it_now",
      arguments: { adId },
    };
    localStorage.setItem(key, JSON.stringify(state));
  }, known.kite);
  await page.goto("/");
  await expect(page).toHaveURL(`/buy_it_now/${known.kite}`);
  // The redirection has to be used up by now, so home stays home.
  await page.goto("/");
  await expect(hearts(page).first()).toBeVisible();
  await expect(page).toHaveURL("/");
});

test.describe("at the first start", () => {
  test.use({ isFirstStart: true });

  test("country, language and consent are asked for one after the other, once, and before a prize draw", async ({
    page,
    world,
  }) => {
    await world.control("configuration", { discount_campaigns: [draw] });
    await page.goto("/");
    const country = page.getByRole("dialog", { name: "Choose your country" });
    await expect(country).toBeVisible();
    // The consent and the prize draw are also due, but they have to wait for the country.
    await expect(page.getByRole("dialog")).toHaveCount(1);
    await country.getByRole("radio", { name: "Bulgaria" }).click();

    await expect(page.getByText("Разгледайте категориите")).toBeVisible();
    await expect(page.getByText("Prefer English?")).toBeVisible();
    // The offer of English isn't a dialog, and the consent must not come while it stands.
    await expect(page.getByRole("dialog")).toHaveCount(0);
    // The question stays for eight seconds, and a click first waits until it stands still.
    await page.getByRole("button", { name: "Yes" }).dispatchEvent("click");

    await expect(page.getByText("Browse categories")).toBeVisible();
    await expect(page.getByRole("dialog")).toHaveCount(1);
    await page.getByRole("button", { name: "I agree" }).click();
    await page.getByRole("dialog", { name: "Buy safely and win" }).getByText("Got it").click();
    await expect(page.getByRole("dialog")).toHaveCount(0);
    // All the answers have to last beyond a reload. Waiting for a heart first keeps the two counts
    // of zero from passing on a page that is still empty.
    await page.reload();
    await expect(hearts(page).first()).toBeVisible();
    await expect(page.getByRole("dialog")).toHaveCount(0);
    await expect(page.getByText("Prefer English?")).toHaveCount(0);
  });

  test("a link that is tapped meanwhile opens on the chosen country's site", async ({ page }) => {
    await page.goto("/");
    const bulgaria = page.getByRole("radio", { name: "Bulgaria" });
    await expect(bulgaria).toBeVisible();
    // Opens a link as the phone would, while the country is still being asked for. `Reflect.get`
    // reaches a global that TypeScript knows nothing of.
    await page.evaluate(() => Reflect.get(globalThis, "__phone").openLink("zarnel://items?q=bike"));
    await bulgaria.click();
    // The link itself names no country, so it has to be kept until one is chosen.
    await expect(page).toHaveURL(/search\?q=bike/);
    // It takes away neither the offer of a language nor the time to read it.
    await page.getByRole("button", { name: "Yes" }).dispatchEvent("click");
    await page.getByRole("button", { name: "I agree" }).click();
    // Once nothing is in front, a hint may cover the page.
    await expect(page.getByLabel("Search on Zarnel: bike")).toBeVisible();
  });

  test("whoever has the app in English already isn't asked for the language", async ({ page }) => {
    await page.goto("/navigation");
    await page.getByText("Greece", { exact: true }).click();
    await page.getByRole("radio", { name: "Cyprus" }).click();
    // The consent follows the place where the language would be asked for, so once it is visible,
    // the missing question isn't merely late.
    await expect(page.getByRole("button", { name: "I agree" })).toBeVisible();
    await expect(page.getByText("Prefer English?")).toHaveCount(0);
  });

  test.describe("on a Greek phone", () => {
    // Makes the app start in Greek, which is why the names in this test are Greek.
    test.use({ locale: "el-GR" });

    test("choosing Greece leaves a home that hears of hearts given elsewhere", async ({ page }) => {
      await rememberSession(page, "nikos@zarnel.test");
      await page.goto("/");
      await page.getByRole("radio", { name: "Ελλάδα" }).click();
      await page.getByRole("button", { name: "Συμφωνώ" }).click();
      await expect(page.getByRole("dialog")).toHaveCount(0);
      const heart = page.getByRole("switch", { name: "Αγαπημένο" }).first();
      await expect(heart).not.toBeChecked();
      // Takes the first listing that isn't marked as sold, since the test needs one whose heart
      // can still be given.
      await page
        .getByRole("link")
        .filter({ hasText: "€", hasNotText: "Πουλήθηκε" })
        .first()
        .click();
      await expect(page).toHaveURL(/\/product\//);
      // The same locator now finds the heart on the listing's own page, and after going back the
      // one on home.
      await heart.click();
      await expect(heart).toBeChecked();
      await page.goBack();
      await expect(page).toHaveURL("/");
      // Home isn't reloaded, so it has to learn of the change while it is out of sight.
      await expect(heart).toBeChecked();
    });
  });

  test("a question that can't be fetched waits until it can", async ({ page }) => {
    await page.route(/privacy_view/, (route) => route.abort());
    await page.goto("/");
    // Set up before the country is chosen, as the request may fail right after the click.
    const isFailed = page.waitForEvent("requestfailed", (request) =>
      /privacy_view/.test(request.url()),
    );
    await page.getByRole("radio", { name: "Greece" }).click();
    await expect(page.getByText("Δείτε τις κατηγορίες")).toBeVisible();
    await isFailed;
    await page.waitForTimeout(500);
    await expect(page.getByRole("dialog")).toHaveCount(0);
    // The page is neither reloaded nor touched after this, so the app has to ask again on its own.
    await page.unroute(/privacy_view/);
    await expect(page.getByRole("dialog")).toBeVisible();
  });

  test("a page that was opened by its address isn't covered by the questions", async ({ page }) => {
    await page.goto("/navigation");
    await expect(page.getByRole("link", { name: "Language" })).toBeVisible();
    await page.waitForTimeout(500);
    await expect(page.getByRole("dialog")).toHaveCount(0);
    // The questions were only put off: going home from that page brings the first of them.
    await page.getByRole("button", { name: "Home" }).click();
    await expect(page.getByRole("dialog", { name: "Choose your country" })).toBeVisible();
  });
});
