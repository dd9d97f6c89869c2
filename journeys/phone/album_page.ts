// Draws pages for "album.ts".
import { join } from "node:path";
import { setTimeout as pause } from "node:timers/promises";
import { chromium } from "@playwright/test";
import type { Language } from "../../marketplace/http/language.ts";
import { startMarketplace } from "../../marketplace/server.ts";
import config from "../../playwright.config.ts";
import { openPhone, prepare } from "../drill/browser_phone.ts";
import { readVisit } from "../drill/visits.ts";
import { Walk, wordsFor } from "../drill/walk.ts";
import { Watch } from "../drill/watch.ts";
import { World } from "../support/world.ts";
import { AppCode } from "./app_code.ts";
import { takePages } from "./for_each_page.ts";
import { PhoneVisit } from "./phone_visit.ts";
import { englishReader, PhraseBook } from "./phrase_book.ts";
import { display } from "./screen/display.ts";
import { albumFolder, draw, fileNameOf } from "./screen/picture.ts";

/** After this nothing moves any more. */
const restMs = 700;

const [bundle = "", language = "en", text = "100", width = "412"] = process.argv.slice(2);
const app = new AppCode(bundle);
const reader = language === "en" ? englishReader : new PhraseBook(language as Language);
display.fontScale = Number(text) / 100;
display.width = Number(width);
// A picture has one dot for each point. Laid out in finer ones, thin lines would be lost between them.
display.scale = 1;
const browser = await chromium.launch(config.use?.launchOptions);

takePages(async (name) => {
  const visit = await readVisit(name);
  const pathOf = (step: number, where: string) =>
    join(albumFolder, `${fileNameOf(name)} ${step + 1} ${where}.png`);

  /** What can't be done in one language, such as asking for a translation, leaves the rest to be seen. */
  let failures = 0;
  function tellFailure(place: number, where: string, reason: unknown) {
    failures++;
    console.log(`${name}, step ${place + 1} ${where} fails: ${reason}`);
  }

  async function drawPhone() {
    const onPhone = await PhoneVisit.begin(app, visit, reader);
    for (const [place, step] of visit.steps.entries()) {
      await onPhone.take(step).catch((error) => tellFailure(place, "on the phone", error));
      const { screen } = onPhone.phone;
      await pause(restMs);
      const hadKeyboard = screen.keyboard.hide(); // The browser has none.
      if (hadKeyboard) await pause(restMs);
      await draw(screen, pathOf(place, "phone"), browser);
      if (hadKeyboard && screen.keyboard.field) screen.keyboard.focus(screen.keyboard.field);
    }
    await onPhone.end();
  }

  async function drawBrowser() {
    const { url, close } = await startMarketplace();
    const world = new World(url);
    const page = await openPhone(browser, url, language);
    await page.setViewportSize({ width: display.width, height: Math.round(display.height) });
    await prepare(page, world, visit, language);
    await page.addInitScript(
      (choices) => localStorage.setItem("developer/choices", choices),
      JSON.stringify({ textScale: display.fontScale }),
    );
    await page.goto(visit.at);
    const inEnglish = reader.read(page);
    const watch = new Watch(inEnglish);
    for (const [place, step] of visit.steps.entries()) {
      const walk = new Walk(inEnglish, world, watch, [step]);
      if (!(await walk.goOn())) tellFailure(place, "in the browser", wordsFor(page, step));
      await pause(restMs);
      await page.screenshot({ path: pathOf(place, "browser") });
    }
    await page.close();
    await close();
  }

  await Promise.all([drawPhone(), drawBrowser()]);
  return failures === 0;
});
