import type { Page } from "@playwright/test";
import { chooseFile } from "./support/choose_file.ts";
import { openSection } from "./support/gallery.ts";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { tellPhone } from "./support/phone.ts";
import { rememberSession, rightsOf } from "./support/remembered_session.ts";
import { signIn } from "./support/sign_in.ts";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const field = (page: Page, name: string) => page.getByRole("textbox", { name, exact: true });

async function choosePicture(page: Page, file: Parameters<Page["setInputFiles"]>[1]) {
  await button(page, "Change profile picture").click();
  await chooseFile(page.getByText("Gallery"), file);
}

test("a name is saved while a picture uploads, and both show everywhere", async ({ page }) => {
  await rememberSession(page);
  await page.goto("/");
  await button(page, "Menu").last().click();
  await page.getByText("Μαρία Παπαδοπούλου").click();
  await expect(field(page, "Name")).toHaveValue("Μαρία Παπαδοπούλου");

  await choosePicture(page, { name: "a.txt", mimeType: "text/plain", buffer: Buffer.from("no") });
  await expect(page.getByText("This photo can't be opened.")).toBeVisible();

  await field(page, "Name").fill("   ");
  await button(page, "Save changes").click();
  await expect(page.getByText("This field is required").first()).toBeVisible();
  await expect(field(page, "Name")).toBeFocused();

  const letThrough = await holdBack(page, "**/me/avatar");
  await field(page, "Name").fill("Maria 😀 P.");
  await choosePicture(page, "assets/app/icon.png");
  await button(page, "Save changes").click();
  await expect(page.getByText("Your profile has been updated.")).toBeVisible();
  const uploaded = page.waitForResponse("**/me/avatar");
  letThrough();
  const { file } = await (await uploaded).json();

  await page.goBack();
  await button(page, "Menu").last().click();
  await expect(page.getByText("Maria  P.")).toBeVisible();
  await expect(page.locator(`img[src="${file.xs}"]`).last()).toBeVisible();
});

test("what was typed outlives the session, and is nobody else's", async ({ page, world }) => {
  await rememberSession(page);
  const confirmed = page.waitForResponse("**/api/me");
  await page.goto("/account");
  await confirmed;
  await field(page, "Name").fill("Maria P.");
  await world.fail({ path: "/me", status: 401, times: 4 });
  await button(page, "Save changes").click();
  await expect(page.getByText("Your session has ended. Please log in again.")).toBeVisible();
  const countNews = await holdBack(page, "**/me/indicators");
  const isAskedForNews = page.waitForRequest("**/me/indicators");
  await signIn(page, "maria@zarnel.test");
  await expect(field(page, "Name")).toHaveValue("Maria P.");
  await isAskedForNews;
  await world.fail({ path: "/me", status: 401, times: 4 });
  await button(page, "Save changes").click();
  await expect(page.getByText("The request was refused")).toBeVisible();
  countNews(); // An answer to what was asked before the refusal doesn't tell that the session holds.
  await expect(page.getByText("Your session has ended. Please log in again.")).toBeVisible();
  await signIn(page, "nikos@zarnel.test");
  await expect(field(page, "Name")).toHaveValue("Νίκος Γεωργίου");
});

test("two-factor authentication is set up step by step", async ({ page, world }) => {
  await rememberSession(page, "nikos@zarnel.test");
  await page.goto("/account");
  await button(page, "Turn on").click();
  await expect(page.getByText("We sent a 6-digit code to nikos@zarnel.test")).toBeVisible();
  const code = page.getByRole("dialog").getByRole("textbox");

  await code.fill("00000");
  await expect(button(page, "Continue")).toBeDisabled();
  await code.fill("000000");
  await button(page, "Continue").click();
  await expect(page.getByRole("alert")).toBeVisible();
  await code.fill("123456");
  await button(page, "Continue").click();

  await button(page, "Send code").click();
  await expect(page.getByText("This is not a phone number")).toBeVisible();
  await expect(button(page, "Send code")).toBeDisabled();
  await code.fill("6912345678");
  await button(page, "Send code").click();

  await expect(page.getByText("Confirm your phone", { exact: true })).toBeVisible();
  await code.fill("111111");
  await button(page, "Finish").click();
  await expect(code).toHaveValue("691 234 5678"); // The code came too late, so a new one is sent.
  await button(page, "Send code").click();
  await expect(code).toHaveValue("");
  await page.getByText("Change phone number").click();
  await world.fail({ path: "/me/2fa/setup/send-sms-code", status: 429 });
  await button(page, "Send code").click();
  await expect(page.getByText("Confirm your phone", { exact: true })).toBeVisible();
  await code.fill("123456");
  await button(page, "Finish").click();
  await expect(page.getByText("Two-step verification is on")).toBeVisible();
});

test("a guarded action gets its token for a code from the phone", async ({ page, world }) => {
  await rememberSession(page);
  await openSection(page, "Strong access");
  await button(page, "Act with two-factor set up").click();
  await button(page, "Close").click();
  await expect(page.getByText("Nothing happens")).toBeVisible();

  await button(page, "Act with two-factor set up").click();
  const code = page.getByRole("dialog").getByRole("textbox");
  await code.click({ trial: true });
  await page.mouse.click(200, 50); // A tap beside the sheet may be a mistake.
  await code.fill("000000");
  await button(page, "Confirm").click();
  await expect(page.getByRole("alert")).toBeVisible();
  await page.getByText("Send a new code").click();
  const notice = page.getByText("We sent you a new code by SMS.");
  await expect(notice).toBeVisible();
  await world.fail({ path: "/me/saa/start", status: 500, message: "No more today" });
  await page.getByText("Send a new code").click();
  await expect(page.getByText("No more today")).toBeVisible();
  await expect(notice).toBeHidden();
  await page.keyboard.press("Escape");
  await expect(page.getByRole("dialog")).toHaveCount(0);

  await button(page, "Act with two-factor set up").click();
  await code.fill("123456");
  await button(page, "Confirm").click();
  await expect(page.getByText("The action may be repeated")).toBeVisible();

  await button(page, "Act without two-factor").click();
  await button(page, "Get started").click(); // She has it already, so there is nothing to set up.
  await expect(page.getByText("Two-step verification is already on")).toBeVisible();
  await expect(page.getByText("Nothing happens")).toBeVisible();

  await tellPhone(page, "choose", { sms: "Order 1234567: your code is 123456." });
  await button(page, "Act with two-factor set up").click();
  await button(page, "Confirm").click();
  await expect(page.getByText("The action may be repeated")).toBeVisible();
});

test("a seller goes on holiday until a day, and comes back", async ({ page }) => {
  await rememberSession(page);
  await page.goto("/account");
  const away = page.getByRole("img", { name: /^On holiday until/ });
  await page.getByRole("link", { name: "Holiday mode" }).click();
  const isOn = page.getByRole("switch", { name: "Holiday mode" });
  await isOn.click();
  await expect(button(page, "Save changes")).toBeDisabled();
  await page.getByRole("button", { name: "Return date: DD/MM" }).click();
  await page.getByRole("grid").getByRole("button", { disabled: false }).first().click();
  await button(page, "Save changes").click();
  await expect(page.getByText("Your holiday mode has been updated.")).toBeVisible();
  await expect(away).toBeVisible();

  await page.goto("/vacationModeRoute");
  await expect(isOn).toBeChecked();
  await isOn.click();
  await button(page, "Save changes").click();
  await expect(isOn).toBeHidden();
  await page.goto("/account");
  await page.getByRole("link", { name: "Holiday mode" }).click();
  await expect(isOn).not.toBeChecked();
  await page.goBack();
  await expect(button(page, "Save changes")).toBeVisible();
  await expect(away).toBeHidden();
});

test("a new password needs the current one", async ({ page }) => {
  await rememberSession(page);
  await page.goto("/account");
  await button(page, "Change password").click();
  await field(page, "Current password").fill("wrong password");
  await field(page, "New password").fill("short");
  await field(page, "Confirm password").fill("new password");
  const save = page.getByRole("button", { name: "Change password" }).last();
  await save.click();
  await expect(field(page, "New password")).toBeFocused();
  await field(page, "New password").fill("new password");
  await save.click();
  await expect(field(page, "Current password")).toBeFocused();
  await expect(page.getByRole("alert").first()).toHaveText("The password is not correct");
  await field(page, "Current password").fill("zarnel123");
  await save.click();
  await expect(page.getByText("Your password has been changed.")).toBeVisible();
  await expect(field(page, "Current password")).toBeHidden();
});

test("blocked people are listed and let go one by one", async ({ page, world }) => {
  await rememberSession(page);
  await page.goto("/account");
  const headers = await rightsOf(page);
  for (const id of [100_001, 100_002]) {
    await page.request.post(`/sites/gr/api/me/blocked_users/${id}`, { headers });
  }
  await world.fail({ path: "/me/blocked_users", status: 500 });
  await page.getByRole("link", { name: "Blocked users" }).click();
  await button(page, "Try again").click();
  await expect(page.getByText("2 users")).toBeVisible();

  await page
    .getByRole("button", { name: /^Unblock/ })
    .first()
    .click();
  await button(page, "Cancel").click();
  await page
    .getByRole("button", { name: /^Unblock/ })
    .first()
    .click();
  await button(page, "Unblock").click();
  await expect(page.getByText("The user has been unblocked.")).toBeVisible();
  await expect(page.getByText("1 user", { exact: true })).toBeVisible();
});

test("an account is deleted with its password, which also ends the session", async ({
  page,
  world,
}) => {
  const email = "eleni@zarnel.test";
  await rememberSession(page, email);
  await world.control("wallet", { email, balance: 1000 });
  await page.goto("/account");
  await button(page, "Delete account").click();
  const dialog = page.getByRole("dialog", { name: "Delete account" });
  await field(page, "Confirm password").fill("wrong");
  await dialog.getByRole("button", { name: "Delete account" }).click();
  const refusal = dialog.getByRole("alert");
  await expect(refusal).toHaveText("The password is not correct");
  const letAgain = await holdBack(page, "**/me/terminate");
  await dialog.getByRole("button", { name: "Delete account" }).click();
  await expect(refusal).toBeHidden();
  letAgain();
  await expect(refusal).toBeVisible();

  await field(page, "Confirm password").fill("zarnel123");
  await dialog.getByRole("button", { name: "Delete account" }).click();
  await expect(page.getByText("There is still € 10,00 in your wallet.")).toBeVisible();
  await world.control("wallet", { email, balance: 0 });
  const letThrough = await holdBack(page, "**/me/terminate");
  await dialog.getByRole("button", { name: "Delete account" }).click();
  await page.keyboard.press("Escape");
  await expect(dialog).toBeVisible();
  letThrough();
  await expect(page.getByText("Your account has been deleted.")).toBeVisible();
  await expect(page).toHaveURL("/");
  await page.goto("/account");
  await expect(field(page, "Email")).toBeVisible();
});
