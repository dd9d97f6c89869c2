import { mkdirSync } from "node:fs";
import { join } from "node:path";
import { chromium } from "@playwright/test";
import config from "../../playwright.config.ts";
import { albumFolder, draw, fileNameOf } from "./screen/picture.ts";
import type { Screen } from "./screen/screen.ts";

/** Answers where the picture lies. */
export async function keepLastScreen(screen: Screen, page: string): Promise<string> {
  const path = join(albumFolder, `${fileNameOf(page)} failed.png`);
  mkdirSync(albumFolder, { recursive: true });
  const browser = await chromium.launch(config.use?.launchOptions);
  await draw(screen, path, browser);
  await browser.close();
  return path;
}
