// Draws one page for "album.ts".
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { setTimeout as pause } from "node:timers/promises";
import { chromium } from "@playwright/test";
import { startMarketplace } from "../../marketplace/server.ts";
import config from "../../playwright.config.ts";
import { openPhone, prepare } from "../drill/browser_phone.ts";
import { readVisit } from "../drill/visits.ts";
import { Walk } from "../drill/walk.ts";
import { Watch } from "../drill/watch.ts";
import { World } from "../support/world.ts";
import { PhoneVisit } from "./phone_visit.ts";
import { albumFolder, draw, fileNameOf } from "./screen/picture.ts";

/** After this nothing moves any more. */
const restMs = 700;

const [name = "", bundle = ""] = process.argv.slice(2);
const visit = await readVisit(name);
const browser = await chromium.launch(config.use?.launchOptions);
const pathOf = (step: number, where: string) =>
  join(albumFolder, `${fileNameOf(name)} ${step + 1} ${where}.png`);

async function drawPhone() {
  const onPhone = await PhoneVisit.begin(readFileSync(bundle, "utf8"), visit);
  for (const [place, step] of visit.steps.entries()) {
    const outcome = await onPhone.take(step).catch((error: Error) => error);
    await pause(restMs);
    await draw(onPhone.phone.screen, pathOf(place, "phone"), browser);
    if (outcome) throw outcome;
  }
  await onPhone.end();
}

async function drawBrowser() {
  const { url, close } = await startMarketplace();
  const world = new World(url);
  const page = await openPhone(browser, url);
  await prepare(page, world, visit);
  await page.goto(visit.at);
  const watch = new Watch(page);
  for (const [place, step] of visit.steps.entries()) {
    const isDone = await new Walk(page, world, watch, [step]).goOn();
    await pause(restMs);
    await page.screenshot({ path: pathOf(place, "browser") });
    if (!isDone) throw new Error(`The browser's step ${place + 1} fails.`);
  }
  await page.close();
  await close();
}

const outcomes = await Promise.allSettled([drawPhone(), drawBrowser()]);
await browser.close();
const failures = outcomes.filter((outcome) => outcome.status === "rejected");
for (const { reason } of failures) console.log(`${name}: ${reason.message}`);
process.exit(failures.length);
