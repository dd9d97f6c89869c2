import { readFileSync } from "node:fs";
import { chooseFile } from "./support/choose_file.ts";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { nextVersion } from "./support/next_version.ts";
import { tellPhone } from "./support/phone.ts";
import { pressBack } from "./support/press_back.ts";
import { endSession, rememberSession } from "./support/remembered_session.ts";
import { addPhotos, goOn, photosHaveArrived, writeBook } from "./support/sell_form.ts";
import { signIn } from "./support/sign_in.ts";

test("somebody sells a book: a photo, a title, what it costs, and it is there", async ({
  page,
}) => {
  await rememberSession(page, "nikos@zarnel.test");
  await page.goto("/sell");
  await writeBook(page);
  await page.getByRole("button", { name: "Publish ad", exact: true }).click();
  await page.getByText("Continue without a boost").click();
  await expect(page).toHaveURL(/product/);
  await expect(page.getByText("Read once.")).toBeVisible();
  await expect(page.getByText("1.234,50").first()).toBeVisible();
});

test("a listing that is being written outlives a restart, and is only left on purpose", async ({
  page,
}) => {
  await rememberSession(page, "nikos@zarnel.test");
  await page.goto("/sell");
  await page.getByRole("textbox", { name: "Title" }).fill("Old book");
  await addPhotos(page, "assets/app/icon.png", "assets/app/foreground.png");
  await photosHaveArrived(page, 2);
  await goOn(page);
  await expect(page.getByRole("group", { name: /^2\. / })).toBeFocused();
  await expect(page.getByText("Hobbies / Books and comics")).toBeVisible();
  await expect(page.getByLabel("loading")).toHaveCount(0);
  // The second tap isn't meant for the next step, whose fields are still empty.
  await page.getByRole("button", { name: "Continue" }).dblclick();
  await expect(page.getByRole("textbox", { name: "Author" })).toBeVisible();
  await expect(page.getByRole("alert")).toHaveCount(0);
  await page.getByRole("textbox", { name: "Author" }).fill("Anna");

  // The app ends and is opened again at its beginning.
  await page.waitForFunction(() => JSON.stringify(localStorage).includes("Anna"));
  await page.goto("/");
  await expect(page.getByRole("textbox", { name: "Author" })).toHaveValue("Anna");
  await page.getByRole("button", { name: "Back" }).click();
  await expect(page.getByText("Hobbies / Books and comics")).toBeVisible();
  await pressBack(page);
  await expect(page.getByRole("button", { name: "Remove photo" })).toHaveCount(2);
  await pressBack(page);
  await expect(page.getByText("Discard this ad?")).toBeVisible();
  await page.getByRole("button", { name: "Yes" }).click();
  await expect(page.getByRole("textbox", { name: "Title" })).toBeHidden();
  await expect(page).toHaveURL("/"); // The app is on its way there until then.
  await page.goto("/sell");
  await expect(page.getByRole("textbox", { name: "Title" })).toHaveValue("");
});

test("the session ends while somebody writes a listing, who signs in again and publishes it", async ({
  page,
}) => {
  await rememberSession(page, "nikos@zarnel.test");
  await page.goto("/sell");
  await writeBook(page);
  await endSession(page);
  const publish = page.getByRole("button", { name: "Publish ad", exact: true });
  await publish.click();
  const signInPage = page.getByRole("heading", { name: "Zarnel" });
  await expect(signInPage).toBeVisible();
  // Whoever turns back first finds all as it was, and the way to sign in again.
  await page.getByRole("button", { name: "Back" }).click();
  await publish.click();
  await expect(signInPage).toBeVisible();
  await signIn(page, "nikos@zarnel.test");
  await publish.click();
  await page.getByText("Continue without a boost").click();
  await expect(page).toHaveURL(/product/);
  await expect(page.getByText("Read once.")).toBeVisible();
});

for (const [who, email] of [
  ["whoever was writing a listing goes on with it", "nikos@zarnel.test"],
  ["somebody else isn't led to the listing that was being written", "eleni@zarnel.test"],
] as const) {
  for (const isKnown of [true, false]) {
    const end = isKnown ? "had ended before the app did" : "has ended since";
    test(`${who} after signing in at the next start: the session ${end}`, async ({ page }) => {
      await rememberSession(page, "nikos@zarnel.test");
      await page.goto("/sell");
      const title = page.getByRole("textbox", { name: "Title" });
      await title.fill("Old book");
      await page.waitForFunction(() => JSON.stringify(localStorage).includes("Old book"));
      await endSession(page);
      const message = page.getByText("Your session has ended. Please log in again.");
      if (isKnown) {
        await tellPhone(page, "receivePush", { event: "user_updated" });
        await expect(message).toBeVisible();
      }
      await page.goto("/");
      if (isKnown) await tellPhone(page, "openLink", "zarnel://login");
      await signIn(page, email);
      if (email.startsWith("nikos")) return expect(title).toHaveValue("Old book");
      await expect(page).toHaveURL("/");
      await page.waitForTimeout(500);
      await expect(title).toBeHidden({ timeout: 1 });
    });
  }
}

test("a listing that is being written waits for whoever went elsewhere, and has one form", async ({
  page,
}) => {
  await rememberSession(page, "nikos@zarnel.test");
  await page.goto("/");
  await tellPhone(page, "openLink", "zarnel://items/create");
  const title = page.getByRole("textbox", { name: "Title" });
  await title.fill("Old book");
  await tellPhone(page, "openLink", `zarnel://items/${known.kite}`);
  const home = page.getByRole("button", { name: "Home" });
  await expect(home).toBeVisible();
  await tellPhone(page, "openLink", "zarnel://items/create");
  await expect(home).toHaveCount(0);
  await expect(title).toHaveValue("Old book");
  await expect(page.getByRole("textbox", { name: "Title", includeHidden: true })).toHaveCount(1);

  await tellPhone(page, "openLink", `zarnel://items/${known.kite}`);
  await home.click();
  await expect(page).toHaveURL("/");
  await expect(title).toHaveCount(0);
  await tellPhone(page, "openLink", "zarnel://items/create");
  await expect(title).toHaveValue("Old book");
});

test("a photo that is on its way when the page loads anew arrives all the same", async ({
  page,
}) => {
  await rememberSession(page, "nikos@zarnel.test");
  await page.goto("/sell");
  const letThrough = await holdBack(page, "**/api/media");
  const isSent = page.waitForRequest("**/api/media");
  await page.getByRole("button", { name: "Add photos" }).click();
  await chooseFile(page.getByText("Gallery"), {
    name: "100% new.png",
    mimeType: "image/png",
    buffer: readFileSync("assets/app/icon.png"),
  });
  await isSent;
  await page.waitForFunction(() => JSON.stringify(localStorage).includes("100% new.png"));
  await page.reload();
  await expect(page.getByLabel("loading")).toHaveCount(1);
  letThrough();
  await expect(page.getByLabel("loading")).toHaveCount(0);
  await expect(page.getByRole("button", { name: "Remove photo" })).toBeVisible();
});

test("who sells for the first time confirms a phone, and what the server refuses is shown at its field", async ({
  page,
  world,
}) => {
  await rememberSession(page, "eleni@zarnel.test");
  await page.goto("/sell");
  const begin = page.getByRole("button", { name: "Post my first ad" });
  await begin.click();
  await expect(page.getByRole("dialog")).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(page).not.toHaveURL(/sell/);
  await page.goto("/sell");
  await begin.click();
  await page.getByRole("textbox", { name: "Phone" }).fill("6912345678");
  await page.getByRole("button", { name: "Send code" }).click();
  await page.getByRole("textbox", { name: "Enter the 6-digit code" }).fill("123456");
  await page.getByRole("button", { name: "Confirm and continue" }).click();
  await writeBook(page);
  const error = { errors: { author: ["Nobody writes like that"] } };
  await world.fail({ path: "/items", method: "POST", status: 422, error });
  await page.getByRole("button", { name: "Publish ad", exact: true }).click();
  const refusal = page.getByRole("alert").filter({ hasText: /^Nobody writes like that$/ });
  await expect(refusal).toBeVisible();
  await page.getByRole("textbox", { name: "Author" }).fill("Anna");
  await expect(refusal).toBeHidden();
});

test("a paused ad goes to review as it is, unless its seller says no", async ({ page }) => {
  await rememberSession(page);
  await page.goto(`/sell?editableAdId=${known.pausedJudoSuit}`);
  for (const step of [2, 3, 4, 5]) {
    await expect(page.getByLabel("loading")).toHaveCount(0);
    await goOn(page);
    await expect(page.getByRole("group", { name: new RegExp(`^${step}\\. `) })).toBeFocused();
  }
  await page.getByRole("button", { name: "Submit for review" }).click();
  await expect(page.getByRole("dialog")).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(page).toHaveURL(/product/);
});

test("a listing is written and published after the next version of the app has taken the old one's place", async ({
  page,
}) => {
  await rememberSession(page, "nikos@zarnel.test");
  const release = nextVersion(page);
  await page.goto("/");
  await release();
  await page.getByRole("button", { name: "Sell something" }).click();
  await writeBook(page);
  await page.getByRole("button", { name: "Publish ad", exact: true }).click();
  await page.getByText("Continue without a boost").click();
  await expect(page.getByText("Read once.")).toBeVisible();
  await expect(page.getByText("Edit ad")).toBeVisible();
});

test("somebody else's listing isn't opened for editing again at the next start", async ({
  page,
}) => {
  await rememberSession(page);
  await page.goto(`/sell?editableAdId=${known.kite}`);
  await expect(page.getByRole("button", { name: "Try again" })).toBeVisible();
  await page.goto("/");
  await page.getByRole("button", { name: "Menu" }).first().click();
  await page.getByText("My ads").click();
  await expect(page).toHaveURL(/manage_ads/);
});
