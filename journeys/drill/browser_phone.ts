import type { Browser, Page } from "@playwright/test";
import config from "../../playwright.config.ts";
import { answerFirstQuestions } from "../support/first_questions.ts";
import { rememberSession } from "../support/remembered_session.ts";
import type { World } from "../support/world.ts";
import type { Visit } from "./visit.ts";

const { viewport, hasTouch, isMobile, locale, timezoneId } = config.use ?? {};
const phone = {
  ...{ viewport, hasTouch, isMobile, locale, timezoneId },
  geolocation: { latitude: 37.97, longitude: 23.74 },
  permissions: ["geolocation", "camera", "microphone"],
};

export async function openPhone(
  browser: Browser,
  marketplace: string,
  language = locale,
): Promise<Page> {
  const context = await browser.newContext({ ...phone, locale: language, baseURL: marketplace });
  context.setDefaultTimeout(15_000);
  context.setDefaultNavigationTimeout(60_000);
  const page = await context.newPage();
  // Whoever is asked for a photo has one. The page may be closed before it is there.
  page.on("filechooser", (chooser) => chooser.setFiles("assets/app/icon.png").catch(() => {}));
  return page;
}

/** The marketplace and the phone are as they have to be before the page is opened. */
export async function prepare(
  page: Page,
  world: World,
  visit: Visit,
  language = "en",
): Promise<void> {
  await world.reset();
  await answerFirstQuestions(page, language, visit.country);
  if (visit.by) await rememberSession(page, visit.by);
  await visit.before?.(world);
}
