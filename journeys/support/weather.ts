import type { Page } from "@playwright/test";

interface Weather {
  /** The phone computes so many times slower. */
  slowness?: number;
  /** The phone stops again and again, for up to so many milliseconds. */
  hiccups?: number;
  /** The marketplace's answers take up to so many milliseconds longer. */
  lateness?: number;
  /** So many milliseconds go by before each thing that the person does. */
  slowMo?: number;
}

const kinds: Record<string, Weather> = {
  fair: {},
  "slow phone": { slowness: 5 },
  hiccups: { hiccups: 600 },
  "late answers": { lateness: 1500 },
  "slow hands": { slowMo: 60 },
};

/** `WEATHER="late answers" npm run journeys` shows which journeys fail on a busy machine now and then. */
export const weather = (() => {
  const kind = kinds[process.env.WEATHER ?? "fair"];
  if (!kind) throw new Error(`WEATHER is one of: ${Object.keys(kinds).join(", ")}`);
  return kind;
})();

export async function exposeToWeather(page: Page): Promise<void> {
  const { slowness, hiccups } = weather;
  if (slowness) {
    const devTools = await page.context().newCDPSession(page);
    await devTools.send("Emulation.setCPUThrottlingRate", { rate: slowness });
  }
  if (hiccups) await page.addInitScript(stopAgainAndAgain, hiccups);
}

/** Uses the page's own clock before a journey replaces it. */
function stopAgainAndAgain(longest: number) {
  const now = performance.now.bind(performance);
  const wait = setTimeout.bind(globalThis);
  const stop = () => {
    const end = now() + Math.random() * longest;
    while (now() < end);
    wait(stop, Math.random() * 3 * longest);
  };
  wait(stop, Math.random() * longest);
}
