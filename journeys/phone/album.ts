// Draws the Android app beside the browser's, after every step that people take on each page:
//
//     npm run album -- --page search --language el --text 200 --width 360
//
// Every option may be left out. A part of a page's name is enough; languages are en, el and bg; texts are so
// many hundredths as large as usual, and the screen so many points wide. "album/index.html" shows all of the last run.
import { mkdirSync, readdirSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { parseArgs } from "node:util";
import { buildAndroidApp } from "../../scripts/lib/android_app.mjs";
import { giveUp, Obstacle } from "../../scripts/lib/command.mjs";
import { buildWebApp } from "../../scripts/lib/web_app.mjs";
import { whenChanged } from "../../scripts/lib/when_changed.mjs";
import { readVisits } from "../drill/visits.ts";
import { forEachPage } from "./for_each_page.ts";
import { display } from "./screen/display.ts";
import { albumFolder } from "./screen/picture.ts";

const option = (usual: string) => ({ type: "string", default: usual }) as const;
const options = {
  ...{ page: option(""), language: option("en"), text: option("100") },
  width: option(String(Math.round(display.width))),
};

const bundle = join(albumFolder, "main.js");

async function build() {
  console.log("Building the app…");
  await buildWebApp();
  await whenChanged(join(albumFolder, ".sources"), async () => {
    const { code, output } = await buildAndroidApp(bundle);
    if (code !== 0) throw new Obstacle(`${output}\nThe Android app could not be built.`);
  });
}

function removeOldPictures() {
  mkdirSync(albumFolder, { recursive: true });
  for (const name of readdirSync(albumFolder)) {
    if (name.endsWith(".png")) rmSync(join(albumFolder, name));
  }
}

function writeIndex() {
  const pictures = readdirSync(albumFolder).filter((name) => name.endsWith(" phone.png"));
  const rows = pictures.map((name) => {
    const step = name.replace(" phone.png", "");
    return `<h2>${step}</h2><img src="${name}"> <img src="${step} browser.png">`;
  });
  const index = join(albumFolder, "index.html");
  writeFileSync(
    index,
    `<!doctype html><title>On the phone, in the browser</title>${rows.join("")}`,
  );
  return index;
}

try {
  const { values } = parseArgs({ options });
  const { language, text, width } = values;
  if (!/^(en|el|bg)$/.test(language) || !(Number(text) > 0))
    throw new Obstacle("Give a language (en, el or bg) and a size of texts, such as 200.");
  if (!(Number(width) >= 320)) throw new Obstacle("No phone is narrower than 320 points.");
  const pages = (await readVisits()).map(({ page }) => page);
  const wanted = pages.filter((page) => page.includes(values.page));
  if (wanted.length === 0) throw new Obstacle("No page has such a name.");
  removeOldPictures();
  await build();
  const failed = await forEachPage(wanted, "album_page.ts", [bundle, language, text, width]);
  if (failed.length > 0) console.log(`Some steps failed on: ${failed.join(", ")}`);
  console.log(writeIndex());
} catch (error) {
  giveUp(error);
}
