/*
 * Drives the gallery's feeds, its grid, the hearts and the picture picker, and checks what they do
 * when answers are late, refused or not wanted any more. The feed tests compare the texts of the
 * cards on the screen before and after an action. Where requests are counted, the listener is
 * attached just before the part that matters. `world.fail` makes a request fail and `holdBack`
 * keeps one waiting until the function it returned is called, so both have to be in place before
 * the scroll or click that sends the request.
 */
import type { Page } from "@playwright/test";
import { chooseFile } from "./support/choose_file.ts";
import { openSection } from "./support/gallery.ts";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { rememberSession } from "./support/remembered_session.ts";
import { scroll } from "./support/scroll.ts";

/**
 * The euro sign tells listings from other links, so a visible match means that a feed has come.
 */
const firstListing = (page: Page) => page.getByRole("link").filter({ hasText: "€" }).first();

/** Gives the listings on the screen, from the top. */
const seen = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll("[role=link]")]
      .filter((card) => {
        // A card counts if a part of it lies between 300 and 600 pixels from the top: one from 250
        // to 320 does, one from 100 to 300 doesn't. A card that isn't laid out has a box of zeros
        // and drops out too.
        const { top, bottom } = card.getBoundingClientRect();
        return bottom > 300 && top < 600;
      })
      .map((card) => card.textContent),
  );

test("each feed keeps its place, and who goes back gets to the top first", async ({ page }) => {
  await openSection(page, "Feeds");
  const tab = (name: string) => page.getByRole("tab", { name });
  const header = page.getByText("A header that scrolls away");
  await expect(firstListing(page)).toBeVisible();

  await scroll(page, 1500);
  const place = await seen(page);
  await expect(header).not.toBeInViewport();
  await expect(tab("Trending")).toBeInViewport();

  await tab("For you").click();
  await expect(firstListing(page)).toBeVisible();
  await expect(header).not.toBeInViewport();
  await expect.poll(() => seen(page)).not.toEqual(place);

  await tab("Failing").click();
  await expect(page.getByRole("button", { name: "Try again" })).toBeVisible();
  // Listening starts only now, so the requests that first filled the feeds aren't counted, just
  // those caused by the return to "Trending".
  const requests: string[] = [];
  page.on("request", (request) => requests.push(request.url()));
  await tab("Trending").click();
  await expect.poll(() => seen(page)).toEqual(place);
  // That nothing is asked for can't be awaited, so a late request gets half a second to show up.
  await page.waitForTimeout(500);
  expect(requests.filter((url) => url.includes("/items/"))).toEqual([]);

  // The first "Back" only scrolls to the top and stays at the same address; the second one leaves
  // the gallery.
  await page.getByRole("button", { name: "Back" }).click();
  await expect(header).toBeInViewport();
  await expect(page).toHaveURL(/gallery/);
  await page.getByRole("button", { name: "Back" }).click();
  await expect(page).not.toHaveURL(/gallery/);
});

test("a feed that was left while a page was on its way asks for no further one", async ({
  page,
}) => {
  await openSection(page, "Feeds");
  await expect(firstListing(page)).toBeVisible();
  const letThrough = await holdBack(page, /items\/trending/);
  // Addresses are kept in a set: a repeated request for the same page still counts as one, while a
  // further page with its own address makes two.
  const asked = new Set<string>();
  page.on("request", (request) => {
    if (request.url().includes("/items/trending")) asked.add(request.url());
  });

  // Scrolls until the feed asks for its next page, however long the first one is. That request now
  // hangs.
  while (asked.size === 0) await scroll(page, 1000);
  await page.getByRole("tab", { name: "For you" }).click();
  // The wait begins before the answer is let through, or the answer could pass unnoticed.
  const answer = page.waitForResponse(/items\/trending/);
  letThrough();
  await answer;
  await page.waitForTimeout(500);
  expect(asked.size).toBe(1);
});

test("a feed that fails halfway keeps what it has and goes on", async ({ page, world }) => {
  await openSection(page, "Feeds");
  await expect(firstListing(page)).toBeVisible();
  // The first page is already there, so the failure hits a later one.
  await world.fail({ path: "/items/trending", status: 500 });

  const retry = page.getByRole("button", { name: "Try again" });
  while (!(await retry.isVisible())) await scroll(page, 1000);
  // A trial click makes the checks of a real one without clicking, so the snapshot below isn't
  // taken while the list still moves.
  await retry.click({ trial: true }); // It has come into sight and stands still by then.
  const place = await seen(page);
  expect(place.length).toBeGreaterThan(0);

  await retry.click();
  await expect(retry).toBeHidden();
  // What was on the screen has to be there still, but new cards may join it where the button
  // stood.
  await expect.poll(() => seen(page)).toEqual(expect.arrayContaining(place));
  await scroll(page, 1500);
  await expect.poll(() => seen(page)).not.toEqual([]);
});

test("a grid asks for more until the screen is full, and after a failure only when told to", async ({
  page,
}) => {
  await openSection(page, "Listing grid");
  const retry = page.getByRole("button", { name: "Try again" });
  await expect(retry).toBeVisible();
  await expect(page.getByRole("link", { name: "Listing 4" })).toBeVisible();
  // The button is there from the failed request. A grid that tried again by itself would have time
  // to do so here, and "Try again" would be gone.
  await page.waitForTimeout(500);
  await expect(retry).toBeVisible();
  await retry.click();
  await expect(page.getByRole("link", { name: "Listing 6" })).toBeVisible();
});

test("a heart turns at once, and back again when the server refuses", async ({ page, world }) => {
  await rememberSession(page);
  await openSection(page, "Feeds");
  const heart = page.getByRole("switch", { name: "Favourite" }).first();
  await expect(heart).toBeVisible();
  // The account may have this favourite already, so the test works from either state.
  const wasFavourite = await heart.isChecked();

  const isKept = page.waitForResponse(/\/me\/favorites\//);
  await heart.click();
  await expect(heart).toBeChecked({ checked: !wasFavourite });
  // Reloading before the server has answered could cut the request off, and the heart would come
  // back unchanged.
  await isKept;
  await page.reload();
  await page.getByRole("button", { name: "Feeds", exact: true }).click();
  await expect(heart).toBeChecked({ checked: !wasFavourite });

  const feed = await page.request.get("/sites/gr/api/items/trending");
  const path = `/me/favorites/${(await feed.json()).items[0].id}`;
  // The heart is now the opposite of `wasFavourite`. If it was off at first, it is on now, and the
  // next click removes it with DELETE.
  const method = wasFavourite ? "POST" : "DELETE";
  await world.fail({ path, method, status: 500, message: "Not today" });
  // While the refusal is held back, the heart can be seen in its new state; without that it might
  // turn back before the check looks.
  const letThrough = await holdBack(page, `**${path}`);
  await heart.click();
  await expect(heart).toBeChecked({ checked: wasFavourite });
  letThrough();
  await expect(page.getByText("Not today")).toBeVisible();
  await expect(heart).toBeChecked({ checked: !wasFavourite });
});

test("only pictures are taken from the gallery, and no more than asked for", async ({ page }) => {
  await openSection(page, "Pictures");
  await page.getByRole("button", { name: "Add up to 3 pictures" }).click();
  const file = (name: string, mimeType: string) => ({ name, mimeType, buffer: Buffer.from("x") });
  // Of five files the video drops out and takes up no place. Three of the four pictures left fit,
  // so 5.png is the one too many.
  await chooseFile(page.getByText("Photo gallery"), [
    file("1.jpg", "image/jpeg"),
    file("2.mp4", "video/mp4"),
    ...["3.jfif", "4.png", "5.png"].map((name) => file(name, "image/png")),
  ]);
  await expect(page.getByText("You can only add photos, not videos.")).toBeVisible();
  await expect(page.getByText("Pictures: 1.jpg, 3.jfif, 4.png")).toBeVisible();
});
