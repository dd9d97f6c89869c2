// Weighs all scripts that run before a first visitor sees a listing: `tsx journeys/first_load.ts`.
import { setTimeout as wait } from "node:timers/promises";
import { chromium, type Response } from "@playwright/test";
import { startMarketplace } from "../marketplace/server.ts";
import { findChromium } from "../scripts/lib/chromium.mjs";
import { answerFirstQuestions } from "./support/first_questions.ts";
import { exposeToWeather, weather } from "./support/weather.ts";

const mostKilobytes = 400;

const marketplace = await startMarketplace({ lateness: weather.lateness });
const browser = await chromium.launch({
  executablePath: findChromium(),
  chromiumSandbox: process.getuid?.() !== 0,
});
const page = await browser.newPage({ viewport: { width: 412, height: 915 } });
// English texts come with the app's own script, those of other languages beside it.
await answerFirstQuestions(page, "el");
await exposeToWeather(page);

// What doesn't wait for a late answer competes with it. What waits for the first pictures comes afterwards.
await page.route(/personal-feed/, async (route) => {
  await wait(2000);
  await route.continue();
});
await page.route("**/pictures/**", () => {});

const all: Response[] = [];
page.on("response", (answer) => all.push(answer));
await page.goto(marketplace.url);
await page.getByRole("switch", { name: "Αγαπημένο" }).first().waitFor();
const answers = [...all];

let bytes = 0;
for (const answer of answers) {
  // The page itself begins with a script.
  if (!["document", "script"].includes(answer.request().resourceType())) continue;
  bytes += (await answer.request().sizes()).responseBodySize;
}
const kilobytes = Math.round(bytes / 1000);
console.log(`${kilobytes} KB of scripts, ${mostKilobytes} at most`);
process.exit(kilobytes > mostKilobytes ? 1 : 0);
