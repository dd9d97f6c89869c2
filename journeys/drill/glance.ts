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
  const { text, alerts, isLoading, slip } = await page.evaluate(look);
  return {
    text,
    isLoading,
    complaint: [...alerts, ...(text.match(complaints) ?? [])].join(" "),
    technical: text.match(technical)?.[0] ?? slip,
  };
}

/** Runs in the page, all at once: on a busy machine each question takes its time. */
async function look() {
  // Right after a tap a browser may not call back at all without a limit.
  await new Promise((done) => requestIdleCallback(done, { timeout: 1000 }));

  const alerts = [...document.querySelectorAll<HTMLElement>("[role=alert]")]
    .filter((alert) => alert.checkVisibility() && !alert.closest("[aria-hidden=true], [inert]"))
    .map((alert) => alert.textContent);

  // Loaders move without an end, and so do buttons that invite a tap.
  const isLoading = document.getAnimations().some(({ effect, playState }) => {
    if (!(effect instanceof KeyframeEffect) || !effect.target?.checkVisibility()) return false;
    if (playState !== "running" || effect.getTiming().iterations !== Infinity) return false;
    const { width, height, top, bottom } = effect.target.getBoundingClientRect();
    const isSeen = width * height > 0 && top < innerHeight && bottom > 0;
    const around = effect.target.closest("button, [role=progressbar]");
    return isSeen && around?.tagName !== "BUTTON";
  });

  // An error of the code itself that the app reported without showing it.
  const notes: { details: unknown[] }[] = Reflect.get(globalThis, "__phone")?.requests ?? [];
  const slip = notes
    .map(({ details }) => String(details[0]))
    .find((report) => /^(Type|Range)Error/.test(report));

  // biome-ignore lint/performance/useDomNodeTextContent: what is hidden isn't seen
  return { text: document.body.innerText, alerts, isLoading, slip };
}
