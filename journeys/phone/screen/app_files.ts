import { readdirSync } from "node:fs";
import { join } from "node:path";
import type { Page } from "@playwright/test";

const folder = join(import.meta.dirname, "../../../assets");
const host = "http://assets";

/** The build gives the app's pictures names without folders and signs. */
const pictures = new Map(
  readdirSync(folder, { recursive: true, encoding: "utf8" }).map((path) => [
    `assets/${path.replace(/\.\w+$/, "")}`
      .toLowerCase()
      .replaceAll("/", "_")
      .replace(/[^a-z0-9_]/g, ""),
    `${host}/${path}`,
  ]),
);

/** Where a browser finds a picture of the app, or of the marketplace. All photos on the phone show the app's icon. */
export const addressOf = (uri: string): string =>
  uri.startsWith("file:") ? `${host}/app/icon.png` : (pictures.get(uri) ?? uri);

export const addressOfFont = (name: string): string => `${host}/fonts/${name}.ttf`;

export const serveAppFiles = (page: Page): Promise<unknown> =>
  page.route(`${host}/**`, (route, request) =>
    route.fulfill({
      path: join(folder, new URL(request.url()).pathname),
      headers: { "access-control-allow-origin": "*" },
    }),
  );
