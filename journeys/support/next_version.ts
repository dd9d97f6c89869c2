import { readdirSync } from "node:fs";
import { expect, type Page } from "@playwright/test";

/**
 * Call it before the page is opened. What it gives puts the next version of the app in the place of this one, whose
 * scripts can't be had any more. It waits until the app has brought all of them along.
 */
export function nextVersion(page: Page): () => Promise<void> {
  const missing = new Set(readdirSync("dist/_expo/static/js/web").filter(isScript));
  let isOut = false;
  // They are many: from the folder they come at once, however busy the marketplace is.
  void page.context().route(/\.js$/, (route) => {
    const { pathname } = new URL(route.request().url());
    if (isOut) return route.fulfill({ status: 404 });
    missing.delete(pathname.split("/").at(-1) ?? "");
    return route.fulfill({ path: `dist${pathname}` });
  });
  return async () => {
    await expect.poll(() => [...missing], { timeout: 60_000 }).toEqual([]);
    isOut = true;
  };
}

/** What draws pictures runs beside the app, which can do without. */
const isScript = (name: string) => name.endsWith(".js") && !name.startsWith("jpeg_worker");
