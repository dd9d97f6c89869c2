import type { Page } from "@playwright/test";

/** Turns the mouse's wheel over the page, and waits until what it moved stands still and is drawn. */
export async function scroll(page: Page, distance: number): Promise<void> {
  await page.mouse.move(200, 600);
  // It has to listen before the wheel turns.
  await page.evaluate(() => {
    const isStill = new Promise<void>((resolve) => {
      const whenDrawn = () => requestIdleCallback(() => resolve(), { timeout: 1000 });
      const once = { capture: true, once: true };
      let isMoving = false;
      document.addEventListener("scroll", () => (isMoving = true), once);
      document.addEventListener("scrollend", whenDrawn, once);
      // At its end already, nothing moves after the wheel.
      const look = () => setTimeout(() => isMoving || whenDrawn(), 1000);
      document.addEventListener("wheel", look, once);
    });
    Reflect.set(globalThis, "isStill", isStill);
  });
  await page.mouse.wheel(0, distance);
  await page.evaluate(() => Reflect.get(globalThis, "isStill"));
}

/** Pulls the page down from its beginning with a finger, which refreshes it. */
export async function pullDown(page: Page): Promise<void> {
  await scroll(page, -10_000);
  const session = await page.context().newCDPSession(page);
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", ...heights: number[]) => {
    const touchPoints = heights.map((y) => ({ x: 200, y }));
    return session.send("Input.dispatchTouchEvent", { type, touchPoints });
  };
  await touch("touchStart", 400);
  for (const height of [450, 500, 550, 600, 650]) await touch("touchMove", height);
  await touch("touchEnd");
}
