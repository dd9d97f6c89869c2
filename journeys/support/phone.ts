import type { Page } from "@playwright/test";

/** Uses the developer's hand on the phone: `tellPhone(page, "choose", { google: "cancelled" })`. */
export async function tellPhone(
  page: Page,
  order: "choose" | "receivePush" | "openLink",
  details: object | string,
): Promise<void> {
  // The page has it only once its scripts have run.
  const phone = await page.waitForFunction(() => Reflect.get(globalThis, "__phone"));
  // Links that follow each other faster than a person taps are one for the app.
  if (order === "openLink") {
    await page.waitForTimeout(250);
    await page.evaluate(endLateTimers);
  }
  await phone.evaluate((hand, [name, data]) => hand[name](data), [order, details] as const);
}

/** A page that was busy meanwhile learns only now how much time has passed. Its clock may stand still. */
const endLateTimers = () =>
  new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel();
    port1.onmessage = resolve;
    port2.postMessage("next");
  });

/** Makes every text as large as people may set it. */
export async function enlargeTexts(page: Page): Promise<void> {
  await tellPhone(page, "choose", { textScale: 2 });
  await page.reload();
}
