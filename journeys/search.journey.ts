import type { Locator, Page } from "@playwright/test";
import { swipeSideways } from "./support/finger.ts";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { enlargeTexts } from "./support/phone.ts";
import { rememberSession } from "./support/remembered_session.ts";
import { heartInSight, scroll } from "./support/scroll.ts";
import { signIn } from "./support/sign_in.ts";

const searchBar = (page: Page) => page.getByRole("link", { name: /^Search on/ });
const cards = (page: Page) => page.getByRole("link").filter({ hasText: "€" });
const filters = (page: Page) => page.getByRole("dialog", { name: "Filters" });
const openFilters = (page: Page) => page.getByRole("button", { name: /^Filters/ }).click();

const linesOf = (text: Locator) =>
  text.evaluate((element) => {
    const letters = document.createRange();
    letters.selectNodeContents(element);
    return letters.getClientRects().length;
  });

async function showResults(page: Page) {
  await filters(page).getByRole("button", { name: "Show results" }).click();
  await expect(filters(page)).toBeHidden();
}

test("a search stands where it was after a look at a listing, and after a reload", async ({
  page,
}) => {
  await page.goto("/search");
  await searchBar(page).click();
  await page.getByPlaceholder("Search on Zarnel").fill("ποδ");
  await page
    .getByRole("button", { name: /Ποδήλατο πόλης/ })
    .first()
    .click();
  await expect(searchBar(page)).toHaveText(/Ποδήλατο πόλης/);
  await expect(page.getByText(/^\d+ results?$/)).toBeVisible();

  const nextPages: string[] = [];
  page.on("request", (request) => {
    if (request.url().includes("page=")) nextPages.push(request.url());
  });
  await searchBar(page).click();
  await page.getByRole("button", { name: "Clear" }).click();
  await page.keyboard.press("Enter");
  await expect(page.getByText(/^3\.\d+ results$/)).toBeVisible();
  await expect(cards(page).nth(3)).toBeVisible();
  await page.waitForTimeout(500);
  expect(nextPages, "pages that nobody has scrolled to").toEqual([]);

  await scroll(page, 3000);
  // The card's place among the others changes as rows come and go.
  const title = (await cards(page).nth(8).textContent()) as string;
  const card = cards(page).filter({ hasText: title }).first();
  await card.scrollIntoViewIfNeeded();
  const place = await card.boundingBox();
  await card.click();
  await expect(page).toHaveURL(/\/product\//);
  await page.goBack();
  await expect(card).toBeInViewport();
  const height = async () => (await card.boundingBox())?.y;
  await expect.poll(height).toBeCloseTo(place?.y as number, -1);
});

test("filters of every kind narrow a search, can be taken back, and are there after a reload", async ({
  page,
}) => {
  await page.goto("/search?category=110");
  await expect(page.getByText(/^\d results$/)).toBeVisible();
  await openFilters(page);

  const drawer = filters(page);
  const shown = drawer.getByRole("button", { name: /^Show results/ });
  const found = async () => Number((await shown.textContent())?.replace(/\D/g, ""));
  await drawer.getByRole("button", { name: "From" }).first().click();
  await page.getByRole("textbox", { name: "From" }).fill("8000");
  await page.getByRole("button", { name: "Apply" }).click();
  await expect(drawer.getByRole("button", { name: /^Price.*, From: 8.000,00$/ })).toBeVisible();
  await expect(page).toHaveURL(/price_min=8000/);
  const costly = await found();
  await drawer.getByRole("combobox", { name: /^Year, From/ }).click();
  await page.getByRole("option", { name: "2017" }).click();
  await expect.poll(found).toBeLessThan(costly);
  await drawer.getByRole("combobox", { name: /^Year, From/ }).click();
  await page.getByRole("option", { name: "From" }).click();
  await expect.poll(found).toBe(costly);
  await drawer.getByRole("combobox", { name: /^Year, From/ }).click();
  await page.getByRole("option").first().click();
  await drawer.getByRole("checkbox", { name: /^Petrol/ }).click();
  await expect(drawer.getByRole("checkbox", { name: /^Petrol/ })).toBeChecked();
  await drawer.getByRole("button", { name: "Delivery" }).click();
  await drawer.getByRole("radio", { name: /^Only in person/ }).click();
  await showResults(page);

  const chips = [/^Cars/, /^Price: From 8.000,00$/, /^Year: From/, "Petrol", "Only in person"];
  for (const chip of chips) await expect(page.getByRole("button", { name: chip })).toBeVisible();
  await expect(page).toHaveURL(/meeting/); // It follows with the results.
  await page.reload();
  for (const chip of chips) await expect(page.getByRole("button", { name: chip })).toBeVisible();

  await page.getByRole("button", { name: "Only in person" }).click();
  await expect(drawer.getByRole("radio", { name: /^Only in person/ })).toBeInViewport();
  await drawer.getByRole("button", { name: "Clear all" }).click();
  await expect.poll(found).toBeGreaterThan(3000);
  await drawer.getByRole("button", { name: "Undo" }).click();
  await expect(drawer.getByRole("radio", { name: /^Only in person/ })).toBeChecked();
  await page.keyboard.press("Escape");
  await expect(drawer).toBeHidden();
  await expect(page.getByRole("button", { name: "Petrol" })).toBeVisible();
});

test("a price fits its field however large the texts are", async ({ page }) => {
  await page.goto("/search?category=110&price_min=123456.0");
  await enlargeTexts(page);
  await openFilters(page);
  const price = filters(page).getByText("123.456,00", { exact: true });
  await expect.poll(() => linesOf(price)).toBe(1);
});

test("whoever leaves the site and returns finds the chosen filters", async ({ page }) => {
  await page.goto("/categories"); // This stands for another site: the app starts anew on either side.
  await page.goto("/search?category=110");
  await openFilters(page);
  await filters(page)
    .getByRole("checkbox", { name: /^Petrol/ })
    .click();
  await expect(page).toHaveURL(/petrol/);
  await showResults(page);
  await page.goBack();
  await expect(page).toHaveURL("/categories");
  await page.goForward();
  await expect(page.getByRole("button", { name: "Petrol" })).toBeVisible();
});

test("quick taps add up on a slow line", async ({ page }) => {
  await page.goto("/search?category=110&price_min=100.0");
  await openFilters(page);
  const value = (name: RegExp) => filters(page).getByRole("checkbox", { name });
  await expect(value(/^Good/)).toBeVisible();
  const letThrough = await holdBack(page, /api\/items\?/);
  for (const name of [/^Good/, /^As new/]) {
    await value(name).click();
    await expect(value(name)).toBeChecked();
  }
  letThrough();
  await expect(page).toHaveURL(/price_min=100.*condition=\w+(,|%2C)\w+/);
  await expect(value(/^As new/)).toBeChecked();
  await expect(value(/^Good/)).toBeChecked();
});

test("a place narrows a search to what is near", async ({ page }) => {
  await page.goto("/search");
  await openFilters(page);
  await filters(page).getByRole("button", { name: "Location", exact: true }).click();
  await expect(page.getByRole("textbox")).toBeFocused();
  await page.keyboard.type("Παγκ");
  await page.getByText("Pagrati, Athens").click();
  await filters(page).getByRole("checkbox", { name: /^5 km/ }).click();
  await expect(filters(page).getByRole("checkbox", { name: /^5 km/ })).toBeChecked();
  await showResults(page);
  await expect(page.getByRole("button", { name: "5 km" })).toBeVisible();

  await openFilters(page);
  await filters(page).getByRole("button", { name: "Clear", exact: true }).click();
  await expect(filters(page).getByText("Pagrati, Athens")).toBeHidden();
  await expect(
    filters(page).getByRole("button", { name: /^Show results \(3\.\d+\)$/ }),
  ).toBeVisible();
  await swipeSideways(page, 120, 400);
  await expect(filters(page)).toBeHidden();
});

test("a search that fails can be tried again, and one that fails halfway keeps what it has", async ({
  page,
  world,
}) => {
  await world.fail({ path: "/items", status: 422 });
  await page.goto("/search?category=500");
  await page.getByRole("button", { name: "Try again" }).click();
  await expect(page.getByRole("button", { name: /^Fashion/ })).toBeVisible();

  await page.goto("/search");
  await expect(cards(page).first()).toBeVisible();
  const first = await cards(page).first().textContent();
  await world.fail({ path: "/items", status: 422 });
  await scroll(page, 20000);
  const retry = page.getByRole("button", { name: "Try again" });
  await expect(retry).toBeVisible();
  await retry.click();
  await expect(retry).toBeHidden();
  await scroll(page, -40000);
  await expect(cards(page).first()).toHaveText(first as string);
});

test("a visitor who signs in for a heart is back at that result", async ({ page }) => {
  await page.goto("/search");
  await expect(cards(page).first()).toBeVisible();
  await scroll(page, 2500);
  const heart = await heartInSight(page);
  const place = await heart.boundingBox();
  const repeated = page.waitForResponse(/api\/items\?(?!.*page=)/, { timeout: 60_000 });
  await heart.click();
  await signIn(page, "nikos@zarnel.test");
  await repeated;
  await expect.poll(() => heart.boundingBox()).toEqual(place);
  await heart.click();
  await expect(heart).toBeChecked();
});

test("saving a search needs somebody who is signed in", async ({ page }) => {
  await page.goto("/search?q=bike");
  const save = page.getByRole("button", { name: "Save search" }).first();
  await save.click();
  await signIn(page, "maria@zarnel.test");
  await expect(searchBar(page)).toHaveText("bike");
  await save.click();
  await expect(page.getByText("The search has been saved.")).toBeVisible();
  await expect(save).toHaveAttribute("aria-pressed", "true");
  await page.reload();
  await expect(save).toHaveAttribute("aria-pressed", "true");
  await save.click();
  await expect(page.getByText("The search has been deleted.")).toBeVisible();
});

for (const [name, address, message] of [
  [
    "a saved search that belongs to somebody else",
    "savedSearchId=1",
    "You can't open this saved search.",
  ],
  ["a seller who doesn't exist", "seller=nobody", "We couldn't find what you are looking for"],
] as const) {
  test(`the address of ${name} says so, and closes`, async ({ page }) => {
    await rememberSession(page);
    await page.goto(`/search?${address}`);
    await expect(page.getByText(message)).toBeVisible();
    await expect(page).toHaveURL("/");
  });
}

test("going back and forward leads to the same seller's listings", async ({ page }) => {
  await page.goto(`/product/${known.motorcycle}`);
  const seller = page.getByRole("link", { name: /Πέτρος/ }).first();
  await seller.click({ position: { x: 20, y: 20 } });
  await expect(cards(page).first()).toBeVisible();
  await page.goBack();
  await expect(seller).toBeVisible();
  await page.goForward();
  await openFilters(page);
  await expect(filters(page).getByText(/Πέτρος/)).toBeVisible();
});

test("a seller who can't be loaded comes with the next try", async ({ page }) => {
  await page.route(`**/users/${known.nikos}`, (route) => route.abort());
  await page.goto(`/search?seller=${known.nikos}`);
  await expect(cards(page).first()).toBeVisible();
  const retry = page.getByRole("link", { name: "Try again" });
  await expect(retry).toBeVisible();
  await expect(page.getByText("No reviews yet")).toBeHidden();
  await page.unroute(`**/users/${known.nikos}`);
  await retry.click();
  await expect(page.getByText("Νίκος Γεωργίου").last()).toBeVisible();
  await expect(retry).toBeHidden();
  await expect(page).toHaveTitle(/Νίκος Γεωργίου/);
});

test("a seller's page introduces them, and they change what it says", async ({ page }) => {
  await rememberSession(page);
  await page.goto(`/search?seller=${known.maria}`);
  await expect(page.getByRole("button", { name: "Follow" })).toBeDisabled();
  await page.getByRole("button", { name: "Edit" }).click();
  await page.getByRole("dialog").getByRole("textbox").fill("Old radios and records.");
  await page.getByRole("button", { name: "Save" }).click();
  await expect(page.getByRole("dialog")).toBeHidden();
  await expect(page.getByText("Old radios and records.").last()).toBeVisible();
});

test("the price of a house stands on one line of its card, however large the texts", async ({
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await page.goto("/search?category=920");
  await enlargeTexts(page);
  const price = page.getByText(/^\d{3}\.\d{3},\d\d\s€$/).first();
  await expect.poll(() => linesOf(price)).toBe(1);
});
