import { test as base, expect } from "@playwright/test";
import { type Marketplace, startMarketplace } from "../../marketplace/server.ts";
import { answerFirstQuestions } from "./first_questions.ts";
import { World } from "./world.ts";

export { expect };

interface Journey {
  world: World;
  /** The questions of the first start are still open; `test.use({ isFirstStart: true })`. */
  isFirstStart: boolean;
}

/**
 * A journey uses the built app as a person does. `page` is a phone whose addresses begin at the
 * app ("/"), and `world` is the marketplace behind it, which starts anew for every journey.
 * An error that the page didn't catch fails the journey.
 */
export const test = base.extend<Journey, { marketplace: Marketplace }>({
  isFirstStart: [false, { option: true }],

  marketplace: [
    async ({}, use) => {
      const marketplace = await startMarketplace();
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

  page: async ({ page, isFirstStart }, use) => {
    if (!isFirstStart) await answerFirstQuestions(page);
    const errors: string[] = [];
    page.on("pageerror", (error) => errors.push(error.stack ?? error.message));
    await use(page);
    expect(errors, "errors that the page didn't catch").toEqual([]);
  },
});
