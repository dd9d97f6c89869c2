import type { Page } from "@playwright/test";

/** Turns the mouse's wheel over the page, and waits until what it moved stands still and is drawn. */
export async function scroll(page: Page, distance: number): Promise<void> {
  await page.mouse.move(200, 600);
  const isStill = page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        const whenDrawn = () => requestIdleCallback(() => resolve(), { timeout: 1000 });
        document.addEventListener("scrollend", whenDrawn, { capture: true, once: true });
        // At its end already, nothing moves.
        setTimeout(whenDrawn, 1000);
      }),
  );
  await page.mouse.wheel(0, distance);
  await isStill;
}
