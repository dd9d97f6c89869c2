import type { Page } from "@playwright/test";

/** A look at the page tells this. */
export interface Glance {
  text: string;
  /** Lines of alerts that came up since the last look, even if they are gone again. */
  told: string[];
  isLoading: boolean;
  /** What the page tells people about a failure. */
  complaint: string;
  /** What the page says that only developers understand. */
  technical: string | undefined;
}

/** These are names of values, errors and texts, and pieces of code. */
const technical =
  /\b(undefined|null|NaN|Invalid Date|\w*(Error|Exception)\b|Bad gateway|JSON|HTTP)|\[object|<\/?\w+>|(?<![/\w])[a-z]+(_[a-z0-9]+)+\b/;

const complaints = /Try again|There is a problem/g;

/** Looks at the page as soon as it has nothing else to do. */
export async function glance(page: Page): Promise<Glance> {
  const { text, told, alerts, isLoading, slip } = await page.evaluate(look);
  return {
    text,
    told,
    isLoading,
    complaint: [...told, ...alerts, ...(text.match(complaints) ?? [])].join(" "),
    technical: text.match(technical)?.[0] ?? slip,
  };
}

/** Runs in each page from its beginning: short notices may come and go between two looks. */
export function rememberAlerts() {
  const told: string[] = [];
  const known = new WeakMap<Element, string>();
  Reflect.set(globalThis, "__told", told);
  new MutationObserver(() => {
    for (const alert of document.querySelectorAll<HTMLElement>("[role=alert]")) {
      const isHidden = !alert.checkVisibility() || alert.closest("[aria-hidden=true], [inert]");
      // biome-ignore lint/performance/useDomNodeTextContent: its lines are texts of their own
      const text = isHidden ? "" : alert.innerText;
      if (text !== known.get(alert)) told.push(...text.split("\n").map((line) => line.trim()));
      known.set(alert, text);
    }
  }).observe(document, { childList: true, subtree: true, characterData: true });
}

/** Runs in the page, all at once: on a busy machine each question takes its time. */
async function look() {
  // Right after a tap a browser may not call back at all without a limit.
  await new Promise((done) => requestIdleCallback(done, { timeout: 1000 }));

  const told: string[] = Reflect.get(globalThis, "__told")?.splice(0) ?? [];
  const alerts = [...document.querySelectorAll("[role=alert]")]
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
  return { text: document.body.innerText, told, alerts, isLoading, slip };
}
