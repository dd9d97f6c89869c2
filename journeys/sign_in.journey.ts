import type { Page } from "@playwright/test";
import { expect, test } from "./support/journey.ts";
import { tellPhone } from "./support/phone.ts";
import { signIn } from "./support/sign_in.ts";
import type { World } from "./support/world.ts";

const password = "zarnel123";
const field = (page: Page, name: string) => page.getByRole("textbox", { name });
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

async function enterEmail(page: Page, email: string) {
  await field(page, "Email").fill(email);
  await field(page, "Email").press("Enter");
}

/** Opens the link of the last e-mail, as a tap on it does. Its code is kept nowhere: a reload asks for the link again. */
async function openMailedLink(page: Page, world: World) {
  const { link = "" } = await world.lastLetter();
  await page.goto(link);
  await expect(page).not.toHaveURL(link);
  // Right after an address has changed, Chromium may still load the one before it anew.
  await expect(page.getByRole("textbox").first()).toBeVisible();
  await page.reload();
  await expect(page.getByText("please open the link in our email again")).toBeVisible();
  await page.goto(link);
}

test("a wrong password is told, the right one signs in", async ({ page }) => {
  await page.goto("/login");
  await button(page, "Next").click();
  await expect(page.getByText("Email is required")).toBeVisible();
  await enterEmail(page, "maria@zarnel.test ");
  await expect(page.getByText("Welcome, Μαρία Παπαδοπούλου!")).toBeVisible();

  const secret = field(page, "Password");
  await expect(secret).toHaveAttribute("autocomplete", "current-password");
  await secret.fill("wrong");
  await secret.press("Enter");
  await expect(page.getByText("Wrong password")).toBeVisible();
  await secret.fill(password);
  await expect(page.getByText("Wrong password")).toBeHidden();
  await button(page, "Show password").click();
  await expect(secret).not.toHaveAttribute("type", "password");
  await secret.press("Enter");
  await expect(page).toHaveURL("/");
  await page.goto("/login");
  await expect(page).toHaveURL("/"); // Somebody is signed in already.
});

test("somebody signs in although the browser's storage is full", async ({ page }) => {
  await page.addInitScript(() => {
    for (let size = 2 ** 24; size >= 1; size /= 2) {
      try {
        localStorage.setItem(`other/${size}`, "x".repeat(size));
      } catch {}
    }
  });
  await page.goto("/account");
  await signIn(page, "maria@zarnel.test");
  await expect(button(page, "Log out")).toBeVisible();
});

test("the account of another service signs in, a cancelled attempt changes nothing", async ({
  page,
}) => {
  await page.goto("/account");
  await tellPhone(page, "choose", { google: "cancelled" });
  await button(page, "Log in with Google").click();
  await tellPhone(page, "choose", { google: "failed" });
  await button(page, "Log in with Google").click();
  await expect(page.getByText("The sign-in failed")).toBeVisible();
  await tellPhone(page, "choose", { google: "signed_in" });
  await button(page, "Log in with Google").click();
  await expect(button(page, "Log out")).toBeVisible();
  await expect(page).toHaveURL("/account");
});

test("a new account needs the e-mailed code, a name and a password", async ({ page, world }) => {
  await page.goto("/login");
  await enterEmail(page, "new@zarnel.test");
  const code = field(page, "Enter the 6-digit code");
  await expect(code).toHaveAttribute("autocomplete", "one-time-code");
  await code.fill("12345");
  await code.press("Enter");
  await expect(page.getByText("Enter the 6-digit code")).toBeVisible();
  await page.keyboard.type("6");
  await expect(code).toHaveValue("123456");
  await world.fail({ path: "/auth/register/confirm", answer: "nonsense" });
  await page.keyboard.press("Enter");
  await expect(page.getByText("Something went wrong. Please try again.")).toBeVisible();

  const refusals = {
    "000000": "The code is not correct",
    "111111": "The code has expired, ask for a new one",
  };
  for (const [digits, refusal] of Object.entries(refusals)) {
    await code.fill(digits);
    await button(page, "Continue").click();
    await expect(page.getByRole("alert").filter({ hasText: refusal }).first()).toBeVisible();
  }
  await page.getByText("Send a new code").click();
  await expect(page.getByText("We sent you a new code.")).toBeVisible();
  await code.fill("123456");
  await button(page, "Continue").click();

  await expect(field(page, "Password")).toHaveAttribute("autocomplete", "new-password");
  await page.goBack();
  await expect(field(page, "Email")).toHaveValue("new@zarnel.test");
  await enterEmail(page, "new@zarnel.test");
  await code.fill("123456");
  await button(page, "Continue").click();

  await button(page, "Sign up").click();
  await expect(page.getByText("Name is required")).toBeVisible();
  await field(page, "Name").fill("Ada");
  await field(page, "Password").fill(password);
  await button(page, "Sign up").click();
  await expect(page).toHaveURL("/");
  await page.goto("/navigation");
  await expect(page.getByText("Ada")).toBeVisible();
});

test("a forgotten password is replaced through an e-mailed link", async ({ page, world }) => {
  await page.goto("/login");
  await enterEmail(page, "eleni@zarnel.test");
  await page.getByText("Forgot your password?").click();
  await button(page, "Send email").click();
  await expect(page.getByText("We sent a link to your email.")).toBeVisible();
  await expect(page).toHaveURL("/");

  await openMailedLink(page, world);
  await expect(page).toHaveURL("/reset_password");
  await field(page, "Email").fill("eleni@zarnel.test");
  await field(page, "New password").fill("short");
  await button(page, "Reset password").click();
  await expect(page.getByRole("alert")).toHaveText("At least 6 characters");
  await field(page, "New password").fill("another1");
  await button(page, "Reset password").click();
  await expect(page.getByText("Your password has been changed.")).toBeVisible();
  await page.goto("/navigation");
  await expect(page.getByText("Ελένη Δημητρίου")).toBeVisible();
});

test("where the server doubts it, the captcha comes first", async ({ page }) => {
  await page.goto("/login");
  await enterEmail(page, "captcha@zarnel.test");
  const sheet = page.getByRole("dialog", { name: "Are you a robot?" });
  await expect(sheet).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(sheet).toBeHidden();
  await field(page, "Email").press("Enter");
  await expect(sheet).toBeVisible();
  const questions: string[] = [];
  page.on("request", (request) => questions.push(request.url()));
  // A captcha may say twice that it is passed.
  const passes = (passed: HTMLElement) => [passed.click(), passed.click()];
  await sheet.frameLocator("iframe").getByRole("button").evaluate(passes);
  await expect(sheet).toBeHidden();
  await expect(field(page, "Password")).toBeVisible();
  expect(questions.filter((url) => url.endsWith("/auth/gateway"))).toHaveLength(1);
});

test("an account is confirmed through an e-mailed link", async ({ page, world }) => {
  await page.goto("/account");
  await signIn(page, "unconfirmed@zarnel.test");
  await button(page, "Send the email again").click();
  await expect(page.getByText("We sent the confirmation email again.")).toBeVisible();

  await openMailedLink(page, world);
  await field(page, "Password").fill("wrong");
  await button(page, "Confirm").click();
  await expect(page.getByText("The password is not correct").first()).toBeVisible();
  await field(page, "Password").fill(password);
  await field(page, "Password").press("Enter");
  await expect(page.getByText("Your account is confirmed.")).toBeVisible();
  await page.goto("/account");
  await expect(button(page, "Log out")).toBeVisible();
});

test("an account without an e-mail address is asked for one", async ({ page }) => {
  await page.goto("/account");
  await tellPhone(page, "choose", { socialAccount: "nobody" });
  await button(page, "Log in with Facebook").click();
  await expect(button(page, "Confirm your email")).toBeVisible();
  await field(page, "Email").fill("maria@zarnel.test");
  await button(page, "Confirm your email").click();
  await expect(page.getByText("Another account uses this address").first()).toBeVisible();
  await field(page, "Email").fill("mine@zarnel.test");
  await button(page, "Confirm your email").click();
  await expect(page.getByText("We sent you an email.")).toBeVisible();
  await page.goto("/account");
  await expect(page.getByText("mine@zarnel.test")).toBeVisible();
});

test("a blocked person learns for how long", async ({ page }) => {
  await page.goto("/login");
  await enterEmail(page, "blocked@zarnel.test");
  await field(page, "Password").fill(password);
  await field(page, "Password").press("Enter");
  await expect(page.getByText("Your access is temporarily blocked")).toBeVisible();
  await expect(page.getByText(/You can come back on \d\d\/\d\d\/\d{4} \d\d:\d\d/)).toBeVisible();
});

test("no password, code or token stays behind on the way in", async ({ page }) => {
  const addresses: string[] = [];
  page.on("framenavigated", (frame) => addresses.push(frame.url()));
  await page.goto("/login");
  const asked = page.waitForResponse("**/auth/gateway");
  await enterEmail(page, "new@zarnel.test");
  const { token } = await (await asked).json();
  await field(page, "Enter the 6-digit code").fill("123456");
  await button(page, "Continue").click();
  await field(page, "Name").fill("Ada");
  await field(page, "Password").fill(password);
  await button(page, "Sign up").click();
  await expect(page).toHaveURL("/");

  const traces = await page.evaluate(() => {
    const { "secure/token": _, ...stored } = { ...localStorage };
    return JSON.stringify([stored, Reflect.get(globalThis, "__phone").requests, history.state]);
  });
  expect(traces).toContain("LoginButtonPressed"); // Breadcrumbs are among the traces.
  for (const secret of [token, password, "123456"]) {
    expect(addresses.join() + traces).not.toContain(secret);
  }
});

test("the privacy settings keep what was chosen", async ({ page }) => {
  await page.goto("/privacy_consent_page");
  const performance = page.getByRole("switch", { name: "Performance" });
  await performance.click();
  await page.getByText("Preferences", { exact: true }).click();
  await button(page, "Save choices").click();
  await expect(page.getByText("Your privacy choices have been saved.")).toBeVisible();
  await page.goto("/privacy_consent_page");
  await expect(performance).toBeChecked();
  await expect(page.getByRole("switch", { name: "Preferences" })).toBeChecked();
  await expect(page.getByRole("switch", { name: "Personalised advertising" })).not.toBeChecked();
  await expect(page.getByRole("switch", { name: "Strictly necessary" })).toBeDisabled();
});
