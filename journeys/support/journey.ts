import { type BrowserContext, test as base, expect, type Page } from "@playwright/test";
import { type Marketplace, startMarketplace } from "../../marketplace/server.ts";
import { answerFirstQuestions } from "./first_questions.ts";
import { rememberSession } from "./remembered_session.ts";
import { exposeToWeather, weather } from "./weather.ts";
import { World } from "./world.ts";

export { expect };

interface Journey {
  world: World;
  /** Set with `test.use({ isFirstStart: true })` where the questions of the first start are still open. */
  isFirstStart: boolean;
  /** Opens a phone on which somebody else is signed in. */
  phoneOf(email: string): Promise<Page>;
  /** Makes an error that the page doesn't catch fail the journey. */
  watch(page: Page): void;
}

/** What a journey changes about answers is no fault when one is still on its way at the end. */
const letGo = (page: Page) => page.unrouteAll({ behavior: "ignoreErrors" });

/**
 * A journey uses the built app as a person does. `page` is a phone whose addresses begin at the
 * app ("/"), and `world` is the marketplace behind it, which starts anew for every journey.
 */
export const test = base.extend<Journey, { marketplace: Marketplace }>({
  isFirstStart: [false, { option: true }],

  marketplace: [
    async ({}, use) => {
      const marketplace = await startMarketplace({ lateness: weather.lateness });
      await use(marketplace);
      await marketplace.close();
    },
    { scope: "worker" },
  ],

  baseURL: ({ marketplace }, use) => use(marketplace.url),

  world: [
    async ({ marketplace }, use) => {
      const world = new World(marketplace.url);
      await world.reset();
      await use(world);
    },
    { auto: true },
  ],

  watch: async ({}, use) => {
    const errors: string[] = [];
    await use((page) => {
      page.on("pageerror", (error) => errors.push(error.stack ?? error.message));
    });
    expect(errors, "errors that a page didn't catch").toEqual([]);
  },

  page: async ({ page, isFirstStart, watch }, use) => {
    if (!isFirstStart) await answerFirstQuestions(page);
    watch(page);
    await exposeToWeather(page);
    await use(page);
    await letGo(page);
  },

  phoneOf: async ({ browser, watch }, use) => {
    const phones: BrowserContext[] = [];
    await use(async (email) => {
      const phone = await browser.newContext();
      phones.push(phone);
      const page = await phone.newPage();
      watch(page);
      await exposeToWeather(page);
      await answerFirstQuestions(page);
      await rememberSession(page, email);
      return page;
    });
    await Promise.all(phones.flatMap((phone) => phone.pages()).map(letGo));
    await Promise.all(phones.map((phone) => phone.close()));
  },
});
