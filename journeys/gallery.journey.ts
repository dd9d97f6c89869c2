import type { Page } from "@playwright/test";
import { swipe } from "./support/finger.ts";
import { openSection } from "./support/gallery.ts";
import { expect, test } from "./support/journey.ts";
import { enlargeTexts } from "./support/phone.ts";
import { translate } from "./support/translate.ts";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

/** Gives the texts that stick out of the screen, other than those that can be scrolled to. */
const textsBeyondTheEdge = (page: Page) =>
  page.evaluate(() => {
    const scrollsSideways = (element: Element | null): boolean =>
      element !== null &&
      element.role !== "group" &&
      (/auto|scroll/.test(getComputedStyle(element).overflowX) ||
        scrollsSideways(element.parentElement));
    return [...document.querySelectorAll("[role=group] [dir]")]
      .filter((text) => text.getBoundingClientRect().right > innerWidth + 1)
      .filter((text) => !scrollsSideways(text))
      .map((text) => text.textContent);
  });

test("everything that can be tapped has a name, and large texts fit", async ({ page }) => {
  await page.goto("/gallery");
  await enlargeTexts(page);
  await expect(button(page, "Buttons")).toBeVisible();
  const names = await page.getByRole("button").allTextContents();
  const sections = names.filter((name) => /^\w/.test(name));
  expect(sections.length).toBeGreaterThan(5);

  for (const section of sections) {
    await button(page, section).click();
    await expect(page.getByRole("heading", { name: section, exact: true })).toBeVisible();
    const nameless = (await page.locator("body").ariaSnapshot())
      .split("\n")
      .filter((line) =>
        /^\s*- (button|link|switch|checkbox|radio|textbox|combobox|slider|tab|option)(:| \[|$)/.test(
          line,
        ),
      );
    expect.soft(nameless, section).toEqual([]);
    expect.soft(await textsBeyondTheEdge(page), section).toEqual([]);
    await page.getByRole("link", { name: "All sections" }).click();
  }
});

test("a long text opens and closes where the browser translates the page", async ({ page }) => {
  await openSection(page, "Cards");
  const link = page.getByRole("link", { name: /^Show (more|less)$/ });
  const text = page.locator("[dir]", { has: link });
  await expect(text).toHaveText(/… Show more$/);
  await translate(page);
  await link.click();
  await expect(text).toHaveText(/φώτα\.\s+Show less$/);
  await page.setViewportSize({ width: 360, height: 740 }); // All is measured once more.
  await link.click();
  await expect(text).toHaveText(/… Show more$/);
});

test("buttons answer taps and keys unless they are off", async ({ page }) => {
  const cases = [
    { name: "Action", answers: true },
    { name: "Action loading", answers: false },
    { name: "Action disabled", answers: false },
    { name: "Action without a tap", answers: false },
    { name: "Outlined loading", answers: false },
    { name: "Primary disabled", answers: false },
    { name: "Bottom disabled", answers: false },
    { name: "Bottom always tappable", answers: true },
  ];
  await openSection(page, "Buttons");
  let taps = 0;
  const tapped = async (answers: boolean) => {
    taps += answers ? 1 : 0;
    await expect(page.getByText(/^Taps:/)).toHaveText(`Taps: ${taps}`);
  };
  for (const { name, answers } of cases) {
    await test.step(name, async () => {
      await button(page, name).tap({ force: true });
      await tapped(answers);
      await expect(button(page, name)).toBeEnabled({ enabled: answers });
    });
  }

  await button(page, "Action").focus();
  await page.keyboard.press("Enter");
  await tapped(true);
  await page.keyboard.press("Space");
  await tapped(true);
  await page.getByRole("link", { name: "link in it" }).focus();
  await page.keyboard.press("Enter");
  await tapped(true);
});

test("a dialog takes keys and screen readers with it, and gives them back", async ({ page }) => {
  await openSection(page, "Overlays");
  const dialog = page.getByRole("dialog", { name: "Delete the listing?" });
  const answer = page.getByText(/^Answer:/);

  await button(page, "Question").click();
  await expect(dialog).toBeVisible();
  await expect(button(page, "Question")).toHaveCount(0);
  await page.keyboard.press("Tab");
  await expect(button(page, "Keep")).toBeFocused();
  await page.keyboard.press("Escape");
  await expect(answer).toHaveText("Answer: undefined");
  await expect(button(page, "Question")).toBeFocused();

  await button(page, "Sheet with a field").click();
  await page.getByRole("textbox").fill("25");
  await page.keyboard.press("Escape");
  await expect(page.getByRole("dialog")).toHaveCount(0);

  await button(page, "Must be answered").click();
  await button(page, "Keep").click({ trial: true });
  await page.keyboard.press("Escape");
  await page.mouse.click(200, 20);
  await button(page, "Keep").click();
  await expect(answer).toHaveText("Answer: false");
  await expect(dialog).toHaveCount(0);
});

test("a sheet closes by its result, by a tap beside it, and by a drag that scrolls nothing", async ({
  page,
}) => {
  await openSection(page, "Overlays");
  const sheet = page.getByRole("dialog");
  const answer = page.getByText(/^Answer:/);

  await button(page, "Sheet").click();
  await button(page, "Ask first").click();
  await expect(page.getByRole("dialog", { name: "Choose one" })).toHaveCount(0);
  await button(page, "Delete").click();
  await expect(answer).toHaveText("Answer: deleted");

  await button(page, "Sheet").dblclick(); // The second tap doesn't close the sheet again.
  await button(page, "Choice 1").click({ trial: true });
  await page.mouse.click(200, 20);
  await expect(answer).toHaveText("Answer: undefined");

  await button(page, "Long draggable sheet").click();
  await page.getByText("Line 1", { exact: true }).click({ trial: true }); // The sheet stands still by then.
  await swipe(page, 700, 300);
  await expect(page.getByText("Line 1", { exact: true })).not.toBeInViewport();
  await expect(async () => {
    await swipe(page, 300, 850);
    await expect(page.getByText("Line 1", { exact: true })).toBeInViewport({ timeout: 5000 });
  }).toPass();
  await swipe(page, 120, 850, 1);
  await expect(sheet).toHaveCount(0);
});

test("sheets use the containers of the page and of the sheets below them", async ({ page }) => {
  await openSection(page, "Overlays");
  for (const count of [1, 2, 3]) {
    await button(page, "Count on").click();
    await expect(page.getByText(`Counted: ${count}`)).toHaveCount(count);
    await button(page, "Go on in a sheet").click();
  }
});

test("a snackbar replaces the one before it, and goes when it is touched", async ({ page }) => {
  await openSection(page, "Overlays");
  await button(page, "Success").click();
  await expect(page.getByRole("alert")).toContainText("Saved");
  await button(page, "Info").click();
  await expect(page.getByRole("alert")).toHaveCount(1);
  // The message stays for three seconds, and a click first waits until it stands still.
  await button(page, "Undo").dispatchEvent("click");
  await expect(page.getByText("Answer: undone")).toBeVisible();
  await expect(page.getByRole("alert")).toHaveCount(0);

  // An error goes by itself after eight seconds.
  await button(page, "Error").click();
  await page.getByText(/διακομιστή/).tap();
  await expect(page.getByRole("alert")).toHaveCount(0, { timeout: 5000 });
});

test("a snackbar leaves the only field of a sheet in sight", async ({ page }) => {
  await openSection(page, "Overlays");
  await button(page, "Sheet with a field").click();
  const field = page.getByRole("textbox");
  await field.fill("25");
  await field.press("Enter");
  const message = page.getByRole("alert");
  await expect(message).toBeVisible();
  await expect(async () => {
    const [above, below] = [await field.boundingBox(), await message.boundingBox()];
    expect((above?.y ?? 0) + (above?.height ?? 0)).toBeLessThan(below?.y ?? 0);
  }).toPass({ timeout: 8000 });
});

test("placeholders and what calls for attention stand still for those who want it", async ({
  page,
}) => {
  const moving = () =>
    page.evaluate(
      () =>
        document
          .getAnimations()
          .map(({ effect }) => (effect as KeyframeEffect).target)
          .filter((element) => !element?.closest("[role=progressbar]")).length,
    );
  for (const section of ["Placeholders", "Feedback"]) {
    await page.emulateMedia({ reducedMotion: "no-preference" });
    await openSection(page, section);
    await expect.poll(moving).toBeGreaterThan(0);
    await page.emulateMedia({ reducedMotion: "reduce" });
    await expect.poll(moving).toBe(0);
  }
});
