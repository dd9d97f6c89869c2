import type { Page } from "@playwright/test";

/** What a look at the page tells. */
export interface Glance {
  text: string;
  isLoading: boolean;
  /** What the page tells people about a failure. */
  complaint: string;
  /** What only developers understand. */
  technical: string | undefined;
}

/** Names of values, errors and texts, and pieces of code. */
const technical =
  /\b(undefined|null|NaN|Invalid Date|\w*(Error|Exception)\b|Bad gateway|JSON|HTTP)|\[object|<\/?\w+>|(?<![/\w])[a-z]+(_[a-z0-9]+)+\b/;

/** Failures that are told without an alert. */
const complaints = /Try again|There is a problem/g;

/** Looks at the page as soon as it has nothing else to do. */
export async function glance(page: Page): Promise<Glance> {
  // Right after a tap a browser may not call back at all without a limit.
  const limit = { timeout: 1000 };
  await page.evaluate((how) => new Promise((done) => requestIdleCallback(done, how)), limit);
  const [text, alerts, isLoading, slip] = await Promise.all([
    page.locator("body").innerText(),
    page.getByRole("alert").allInnerTexts(),
    page.evaluate(showsLoader),
    page.evaluate(reportedSlip),
  ]);
  return {
    text,
    isLoading,
    complaint: [...alerts, ...(text.match(complaints) ?? [])].join(" "),
    technical: text.match(technical)?.[0] ?? slip,
  };
}

/** Runs in the page: whether something moves without an end, as loaders do, and buttons that invite a tap. */
function showsLoader() {
  return document.getAnimations().some(({ effect, playState }) => {
    if (!(effect instanceof KeyframeEffect) || !effect.target?.checkVisibility()) return false;
    if (playState !== "running" || effect.getTiming().iterations !== Infinity) return false;
    const { width, height, top, bottom } = effect.target.getBoundingClientRect();
    const isSeen = width * height > 0 && top < innerHeight && bottom > 0;
    const around = effect.target.closest("button, [role=progressbar]");
    return isSeen && around?.tagName !== "BUTTON";
  });
}

/** Runs in the page: an error of the code itself that the app reported without showing it. */
function reportedSlip(): string | undefined {
  const notes: { details: unknown[] }[] = Reflect.get(globalThis, "__phone")?.requests ?? [];
  return notes
    .map(({ details }) => String(details[0]))
    .find((report) => /^(Type|Range)Error/.test(report));
}
