import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";
import { Obstacle, run } from "./command.mjs";

/** First the one without windows: journeys take a third less of the processor with it. */
const names = [
  "chromium-headless-shell",
  "chromium",
  "chromium-browser",
  "google-chrome",
  "google-chrome-stable",
];
const applications = [
  "/Applications/Google Chrome.app/Contents/MacOS/Google Chrome",
  "/Applications/Chromium.app/Contents/MacOS/Chromium",
  `${process.env.PROGRAMFILES}\\Google\\Chrome\\Application\\chrome.exe`,
];

/** The browser for the journeys: the one that CHROMIUM names, or one that is installed. */
export function findChromium() {
  const folders = (process.env.PATH ?? "").split(delimiter);
  const candidates = [
    ...names.flatMap((name) => folders.map((folder) => join(folder, name))),
    ...applications,
  ];
  return process.env.CHROMIUM || candidates.find(isExecutable);
}

/** Installs a Chromium when there is none; system packages need the rights of root. */
export async function installChromium() {
  if (findChromium()) return;
  if (process.getuid?.() === 0 && isExecutable("/usr/bin/apt-get")) {
    console.log("Installing Chromium…");
    const env = { DEBIAN_FRONTEND: "noninteractive" };
    await run(["apt-get", "update"], { env });
    for (const name of ["chromium-headless-shell", "chromium"]) {
      await run(["apt-get", "install", "--yes", "--no-install-recommends", name], { env });
      if (findChromium()) return;
    }
  }
  throw new Obstacle(
    "The journeys need a Chromium: install Chromium or Chrome, or name one with CHROMIUM=/path/to/it npm test.",
  );
}

function isExecutable(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
