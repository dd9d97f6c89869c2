import type { Page } from "@playwright/test";

/** `const touch = await fingerOn(page)`, then `touch("touchStart", { x, y })` and so on to `touch("touchEnd")`. */
export async function fingerOn(page: Page) {
  const phone = await page.context().newCDPSession(page);
  return (
    type: "touchStart" | "touchMove" | "touchEnd",
    ...touchPoints: { x: number; y: number }[]
  ) => phone.send("Input.dispatchTouchEvent", { type, touchPoints });
}

/** Moves a finger over the middle of the screen, from one height to another. A busy page hears of fewer moves. */
export async function swipe(page: Page, from: number, to: number, moves = 20): Promise<void> {
  const touch = await fingerOn(page);
  await touch("touchStart", { x: 200, y: from });
  for (let move = 1; move <= moves; move++)
    await touch("touchMove", { x: 200, y: from + ((to - from) * move) / moves });
  await touch("touchEnd");
}
