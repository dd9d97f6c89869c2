import { availableParallelism } from "node:os";
import { defineConfig } from "@playwright/test";
import { weather } from "./journeys/support/weather.ts";
import { findChromium } from "./scripts/lib/chromium.mjs";

/** Each worker has a marketplace of its own (journeys/support/journey.ts), so journeys run side by side. */
export default defineConfig({
  testDir: "journeys",
  testMatch: "**/*.journey.ts",
  globalSetup: "./journeys/support/build_app.ts",
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  workers: Math.max(1, Math.floor(availableParallelism() / 2)),
  // What takes a second on a quiet machine may take twenty on a busy one.
  timeout: 120_000,
  expect: { timeout: 20_000 },
  reporter: process.env.PLAYWRIGHT_JSON_OUTPUT_NAME ? [["list"], ["json"]] : "list",
  use: {
    viewport: { width: 412, height: 915 },
    hasTouch: true,
    isMobile: true,
    locale: "en-GB",
    timezoneId: "Europe/Athens",
    actionTimeout: 20_000,
    screenshot: "only-on-failure",
    trace: "off", // `--trace on` shows how a failure came about; always on, a third of the time goes there
    launchOptions: {
      slowMo: weather.slowMo,
      executablePath: findChromium(),
      // Chromium's own sandbox refuses to start for root.
      chromiumSandbox: process.getuid?.() !== 0,
      // A camera that films a turning disc, and that everybody allows.
      args: ["--use-fake-device-for-media-stream", "--use-fake-ui-for-media-stream"],
    },
  },
});
