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
  await drag(page, from, to, moves, (y) => ({ x: 200, y }));
}

/** Moves a finger calmly over the page, from left to right or back. */
export async function swipeSideways(page: Page, from: number, to: number): Promise<void> {
  await drag(page, from, to, 20, (x) => ({ x, y: 600 }));
}

async function drag(
  page: Page,
  from: number,
  to: number,
  moves: number,
  at: (place: number) => { x: number; y: number },
): Promise<void> {
  const touch = await fingerOn(page);
  await touch("touchStart", at(from));
  for (let move = 1; move <= moves; move++)
    await touch("touchMove", at(from + ((to - from) * move) / moves));
  await touch("touchEnd");
}
