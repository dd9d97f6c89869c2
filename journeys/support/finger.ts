import { expect, type Page } from "@playwright/test";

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

/** Moves a finger calmly to the left or right, where the app follows it. */
export async function swipeSideways(page: Page, from: number, to: number): Promise<void> {
  // This browser heeds what is said around a scroller. Older ones ask the scroller alone.
  const says = await page.evaluate((x) => {
    let view = document.elementFromPoint(x, 600);
    while (view && !/auto|scroll/.test(getComputedStyle(view).overflowY)) view = view.parentElement;
    return view && getComputedStyle(view).touchAction;
  }, from);
  expect(says).toBe("pan-y pinch-zoom");
  const touch = await fingerOn(page);
  await touch("touchStart", { x: from, y: 600 });
  for (let x = from; Math.abs(to - x) >= 4; x += 4 * Math.sign(to - from)) {
    await touch("touchMove", { x, y: 600 });
  }
  await touch("touchEnd");
}
