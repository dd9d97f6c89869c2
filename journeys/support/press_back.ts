import type { Page } from "@playwright/test";

/** The phone's own button, where the page may stay. Waits until the page has heard of it. */
export async function pressBack(page: Page): Promise<void> {
  // It has to listen before the button is pressed.
  await page.evaluate(() => {
    const isHeard = new Promise<void>((resolve) => {
      navigation.addEventListener("navigate", () => setTimeout(resolve), { once: true });
    });
    Reflect.set(globalThis, "isHeard", isHeard);
  });
  const phone = await page.context().newCDPSession(page);
  const { entries, currentIndex } = await phone.send("Page.getNavigationHistory");
  const entryId = entries[currentIndex - 1]?.id as number;
  await phone.send("Page.navigateToHistoryEntry", { entryId });
  await page.evaluate(() => Reflect.get(globalThis, "isHeard")).catch(() => {}); // The page may be gone.
}
