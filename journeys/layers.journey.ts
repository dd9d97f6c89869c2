import type { Page } from "@playwright/test";
import { openSection } from "./support/gallery.ts";
import { expect, test } from "./support/journey.ts";
import { pressBack } from "./support/press_back.ts";
import { rememberSession } from "./support/remembered_session.ts";

// Keys and the browser's back button, where something lies above the page.

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

test("back closes what may be dismissed, also on the first page of a visit", async ({ page }) => {
  await page.goto("/mailbox");
  await openSection(page, "Overlays");
  const dialogs = page.getByRole("dialog", { includeHidden: true });
  await button(page, "Sheet").click();
  await button(page, "Ask first").click();
  await expect(dialogs).toHaveCount(2);
  await pressBack(page);
  await expect(dialogs).toHaveCount(1);
  await pressBack(page);
  await expect(dialogs).toHaveCount(0);
  await expect(page.getByRole("heading", { name: "Overlays" })).toBeVisible();

  await button(page, "Question").click();
  await button(page, "Keep").click();
  await expect(dialogs).toHaveCount(0);
  await page.reload();
  await expect(button(page, "Overlays")).toBeVisible();
  await pressBack(page);
  await expect(page).toHaveURL("/mailbox");
});

test("the second tap of a double tap doesn't answer the question that the first one opened", async ({
  page,
}) => {
  await page.clock.install();
  await openSection(page, "Overlays");
  const dialog = page.getByRole("dialog");
  const keep = dialog.getByRole("button", { name: "Keep", exact: true });
  await button(page, "Question").click();
  await keep.click({ trial: true });
  const { x, y, width, height } = (await keep.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  await page.keyboard.press("Escape");
  await expect(dialog).toHaveCount(0);

  await page.clock.pauseAt(Date.now() + 60_000);
  await button(page, "Question").dispatchEvent("click");
  await expect(keep).toBeAttached();
  await page.mouse.click(x + width / 2, y + height / 2);
  await page.clock.resume();
  await keep.click();
  await expect(dialog).toHaveCount(0);
});

test("escape closes one layer at a time, and the keyboard is where it was", async ({ page }) => {
  await page.goto("/search?q=bike");
  const filters = button(page, "Filters");
  const drawer = page.getByRole("dialog", { name: "Filters" });
  const price = drawer.getByRole("button", { name: /From/ }).first();
  const sheet = page.getByRole("dialog", { name: "Price" });

  await filters.click();
  await price.click();
  // A field of the sheet takes the focus at once.
  await expect(sheet.getByRole("textbox").first()).toBeFocused();
  await page.keyboard.press("Escape");
  await expect(sheet).toHaveCount(0);
  await expect(price).toBeFocused();
  await page.keyboard.press("Escape");
  await expect(drawer).toHaveCount(0);
  await expect(filters).toBeFocused();
});

test("where the filter that opened the drawer is cleared away, the keyboard goes on at the top of the page", async ({
  page,
}) => {
  await page.goto("/search?category=110");
  await button(page, "Cars (6)").click();
  await button(page, "Clear all").click();
  await expect(button(page, "Cars (6)")).toHaveCount(0);
  await page.keyboard.press("Escape");
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await expect.poll(() => page.evaluate(() => document.activeElement?.tagName)).not.toBe("BODY");
  await page.keyboard.press("Tab");
  await expect(button(page, "Back")).toBeFocused();
});

test("whatever the keyboard reaches is in sight", async ({ page }) => {
  for (const address of ["/", "/search?category=110"]) {
    await page.goto(address);
    await expect(page.getByRole("switch", { name: "Favourite" }).first()).toBeVisible();
    for (let step = 0; step < 45; step++) {
      await page.keyboard.press(step < 30 ? "Tab" : "Shift+Tab");
      await expect.poll(() => page.evaluate(whatHidesFocus)).toBe("");
    }
  }
});

test("a slide that the keyboard reaches while the row glides on stays", async ({ page }) => {
  await page.goto("/");
  const slide = page.getByRole("link", { name: "Buy and sell second-hand" });
  await expect(slide).toBeInViewport();
  await page.getByRole("link", { name: "Browse categories" }).focus();
  const place = await slide.boundingBox();
  await expect.poll(() => slide.boundingBox(), { intervals: [20] }).not.toEqual(place);
  await page.keyboard.press("Tab");
  await expect(slide).toBeFocused();
  await expect.poll(() => slide.boundingBox()).toEqual(place);
});

/** Names what has the focus if its middle can't be seen. */
function whatHidesFocus(): string {
  const view = document.activeElement as HTMLElement;
  const { x, y, width, height } = view.getBoundingClientRect();
  const front = document.elementFromPoint(x + width / 2, y + height / 2);
  return view.contains(front) ? "" : (view.ariaLabel ?? `${view.textContent}`);
}

test("the keyboard reaches the menu before the endless feed", async ({ page }) => {
  await page.goto("/");
  await expect(page.getByRole("switch", { name: "Favourite" }).first()).toBeVisible();
  await page.getByRole("link", { name: "Search on Zarnel" }).focus();
  await page.keyboard.press("Tab");
  await expect(button(page, "Menu")).toBeFocused();
});

test("a sheet that can't be fetched leaves the page as it is, and opens once it can", async ({
  page,
}) => {
  await page.route(/overlay_view/, (route) => route.abort());
  await page.goto("/search");
  const sort = page.getByRole("combobox", { name: "Sort by" });
  await sort.click();
  await expect(page.getByRole("alert")).toContainText("No internet connection");
  await page.unroute(/overlay_view/);
  await sort.click();
  await expect(page.getByText("Newest first")).toBeVisible();
});

test("a page ends above the phone's own buttons", async ({ page }) => {
  const phone = await page.context().newCDPSession(page);
  await phone.send("Emulation.setSafeAreaInsetsOverride", { insets: { bottom: 48 } });
  await rememberSession(page);
  await page.goto("/boosted_ads");
  const foot = async () => {
    const { y, height } = (await button(page, "Continue").boundingBox()) ?? { y: 0, height: 0 };
    return y + height;
  };
  await expect.poll(foot).toBe((page.viewportSize()?.height ?? 0) - 48);
});
