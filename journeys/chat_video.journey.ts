import type { Page } from "@playwright/test";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { rememberSession } from "./support/remembered_session.ts";

test.use({ permissions: ["camera", "microphone"] });
// To film and to show films is hard work for a machine without a graphics card.
test.describe.configure({ timeout: 180_000 });
const patiently = { timeout: 40_000 };

async function openCamera(page: Page) {
  await page.getByRole("button", { name: "Attach" }).click();
  await page.getByRole("button", { name: "Video" }).click();
}

async function record(page: Page) {
  await page.getByRole("button", { name: "Record" }).click(patiently);
  await page.getByRole("button", { name: "Stop" }).click(patiently);
  await expect(page.getByRole("progressbar", { name: "Video" })).toBeVisible(patiently);
}

const send = (page: Page) => page.getByRole("button", { name: "Send" }).last().click();

test("a video is recorded, looked at and sent, and the other person plays it", async ({
  page: maria,
  phoneOf,
}) => {
  const nikos = await phoneOf("nikos@zarnel.test");
  await rememberSession(maria);
  // A film of one second would be over before anybody sees that it plays.
  await nikos.addInitScript(() => {
    const slowDown = ({ target }: Event) => ((target as HTMLVideoElement).playbackRate = 0.25);
    document.addEventListener("play", slowDown, { capture: true });
  });
  await Promise.all([
    maria.goto(`/conversation/${known.conversation}`),
    nikos.goto(`/conversation/${known.conversation}`),
  ]);
  await openCamera(maria);
  await record(maria);
  await send(maria);
  await nikos.getByRole("button", { name: "Video" }).click(patiently);
  await expect(nikos.getByRole("button", { name: "Pause" })).toBeVisible();

  // A film that loads on, or is over, keeps its picture and its bar.
  await nikos.locator("video").evaluate((film: HTMLVideoElement) => {
    Object.defineProperty(film, "readyState", { value: HTMLMediaElement.HAVE_METADATA });
    film.playbackRate = 1;
  });
  await expect(nikos.getByRole("button", { name: "Play" })).toBeVisible(patiently);
  await expect(nikos.getByRole("progressbar", { name: "Video" })).toBeVisible();
});

test("a video gets through a bad line once", async ({ page }) => {
  await rememberSession(page);
  await page.goto(`/conversation/${known.conversation}`);
  await openCamera(page);
  await record(page);
  await page.getByRole("button", { name: "Back" }).last().click();
  await record(page);

  await page.context().setOffline(true);
  await send(page);
  await expect(page.getByText("The video could not be sent.")).toBeVisible(patiently);
  await page.context().setOffline(false);
  // An upload that breaks off goes on by itself.
  await page.route("**/outside/videos/*", (route) => route.abort(), { times: 1 });
  await page.getByRole("button", { name: "Try again" }).click();
  await expect(page.getByRole("button", { name: "Video" })).toHaveCount(1, patiently);
});

test("a film that an iPhone doesn't begin by itself waits for a tap", async ({ page }) => {
  await page.addInitScript(() => {
    const { prototype } = HTMLMediaElement;
    prototype.play = async () => {
      throw new DOMException("Not in a tap", "NotAllowedError");
    };
    Object.defineProperty(prototype, "readyState", { value: HTMLMediaElement.HAVE_METADATA });
  });
  await rememberSession(page);
  await page.goto(`/conversation/${known.conversation}`);
  await openCamera(page);
  await record(page);
});

const withoutCamera = {
  "who has no camera": () => {
    navigator.mediaDevices.enumerateDevices = async () => [];
  },
  "whoever opens the app over plain http": () => {
    Object.defineProperty(navigator, "mediaDevices", { value: undefined });
    navigator.permissions.query = async () => ({ state: "prompt" }) as PermissionStatus;
  },
};

for (const [who, takeCameraAway] of Object.entries(withoutCamera)) {
  test(`${who} is told that there is none`, async ({ page }) => {
    await rememberSession(page);
    await page.addInitScript(takeCameraAway);
    await page.goto(`/conversation/${known.conversation}`);
    await openCamera(page);
    const reason = page.getByText("No camera was found on this device.");
    await expect(reason).toBeVisible(patiently);
    await page.evaluate(() => {
      for (const hidden of [true, false]) {
        Object.defineProperty(document, "hidden", { value: hidden, configurable: true });
        document.dispatchEvent(new Event("visibilitychange"));
      }
    });
    await expect(reason).toBeVisible();
    await page.getByRole("button", { name: "Back" }).last().click();
    await expect(page.getByRole("textbox", { name: "Write a message" })).toBeVisible();
  });
}
