import type { Locator, Page } from "@playwright/test";
import { swipe } from "./finger.ts";

/** Turns the mouse's wheel over the page, and waits until what it moved stands still and is drawn. */
export async function scroll(page: Page, distance: number): Promise<void> {
  await page.mouse.move(200, 600);
  // It has to listen before the wheel turns.
  await page.evaluate(() => {
    const isStill = new Promise<void>((resolve) => {
      const whenDrawn = () => requestIdleCallback(() => resolve(), { timeout: 1000 });
      const once = { capture: true, once: true };
      let patience: ReturnType<typeof setTimeout>;
      const waitAtMost = (ms: number) => {
        clearTimeout(patience);
        patience = setTimeout(whenDrawn, ms);
      };
      // A page that is at its end already doesn't move after the wheel.
      document.addEventListener("wheel", () => waitAtMost(1000), once);
      // A list that is loaded anew on the way never says that it has stopped.
      document.addEventListener("scroll", () => waitAtMost(3000), { capture: true });
      document.addEventListener("scrollend", whenDrawn, once);
    });
    Reflect.set(globalThis, "isStill", isStill);
  });
  await page.mouse.wheel(0, distance);
  await page.evaluate(() => Reflect.get(globalThis, "isStill"));
}

const isInSight = async (thing: Locator) => {
  const { y = 0 } = (await thing.boundingBox()) ?? {};
  return y > 200 && y < 700;
};

/** The first of several things alike that stands in the middle of the screen. */
export async function inSight(things: Locator): Promise<Locator> {
  for (const each of await things.all()) if (await isInSight(each)) return each;
  throw new Error("None of them is in sight");
}

/** A heart in the middle of the screen, found by its listing: its place among the others changes as rows come and go. */
export async function heartInSight(page: Page): Promise<Locator> {
  const cards = page.getByRole("link").filter({ hasText: "€" });
  const heart = page.getByRole("switch", { name: "Favourite" });
  for (const text of await cards.allTextContents()) {
    const own = cards.filter({ hasText: text }).locator("..").locator(heart);
    if ((await own.count()) === 1 && (await isInSight(own))) return own;
  }
  throw new Error("None of them is in sight");
}

/** Pulls the page down from its beginning with a finger, which refreshes it. */
export async function pullDown(page: Page): Promise<void> {
  await scroll(page, -10_000);
  await swipe(page, 400, 650, 5);
}
