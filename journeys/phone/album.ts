// Draws the Android app beside the browser's, after every step that people take on each page:
//
//     npm run album -- --page search
//
// The page may be left out, or be a part of the name. "album/index.html" shows all of the last run.
import { readdirSync, rmSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { parseArgs } from "node:util";
import { buildAndroidApp } from "../../scripts/lib/android_app.mjs";
import { giveUp, Obstacle } from "../../scripts/lib/command.mjs";
import { buildWebApp } from "../../scripts/lib/web_app.mjs";
import { readVisits } from "../drill/visits.ts";
import { forEachPage } from "./for_each_page.ts";
import { albumFolder } from "./screen/picture.ts";

async function build(): Promise<string> {
  console.log("Building the app…");
  const bundle = join(albumFolder, "main.js");
  await buildWebApp();
  const { code, output } = await buildAndroidApp(bundle);
  if (code !== 0) throw new Obstacle(`${output}\nThe Android app could not be built.`);
  return bundle;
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
  const { values } = parseArgs({ options: { page: { type: "string", default: "" } } });
  const pages = (await readVisits()).map(({ page }) => page);
  const wanted = pages.filter((page) => page.includes(values.page));
  if (wanted.length === 0) throw new Obstacle("No page has such a name.");
  rmSync(albumFolder, { recursive: true, force: true });
  const bundle = await build();
  const failed = await forEachPage(wanted, "album_page.ts", bundle);
  if (failed.length > 0) console.log(`Some steps failed on: ${failed.join(", ")}`);
  console.log(writeIndex());
} catch (error) {
  giveUp(error);
}
