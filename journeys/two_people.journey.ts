import type { Page } from "@playwright/test";
import { chooseFile } from "./support/choose_file.ts";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { tellPhone } from "./support/phone.ts";
import { endSession, rememberSession } from "./support/remembered_session.ts";
import { signIn } from "./support/sign_in.ts";
import type { World } from "./support/world.ts";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const nikos = "Νίκος Γεωργίου";
const eleni = "Ελένη Δημητρίου";
const bought = "Ρακέτα τένις με θήκη";

/** From now on the server lets whoever is signed in wait, until told to answer. */
async function keepWaiting(page: Page): Promise<() => void> {
  const token = await page.evaluate(() => localStorage.getItem("secure/token"));
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route("**/api/**", async (route) => {
    if (route.request().headers().authorization === `Bearer ${token}`) await isAnswered;
    await route.fallback();
  });
  return answer;
}

test("whoever logs out is gone at once, and the next person on the phone meets nothing of theirs", async ({
  page,
  context,
}) => {
  await rememberSession(page);
  await page.goto("/account");
  await tellPhone(page, "openLink", `zarnel://user/messages/${known.conversation}`);
  await button(page, "Attach").click();
  await chooseFile(page.getByRole("button", { name: "Gallery" }), "assets/app/icon.png");
  await button(page, "Photo").click();
  await expect(page.getByRole("img", { name: "Gallery 1/1" })).toBeVisible();
  await page.goBack();
  await page.goBack();

  const answer = await keepWaiting(page);
  await page.getByRole("textbox", { name: "Name" }).fill("Mary");
  await button(page, "Save changes").click();
  await button(page, "Log out").click();
  await expect(page.getByText("You have been logged out.")).toBeVisible();
  await expect(page).toHaveURL("/");
  await page.goForward();
  await expect(button(page, "Menu").last()).toBeVisible();
  await expect(page).toHaveURL("/");

  // The app is opened anew, as after it was killed.
  const next = await context.newPage();
  await next.goto("/account");
  await signIn(next, "nikos@zarnel.test");
  await expect(next.getByRole("textbox", { name: "Name" })).toHaveValue(nikos);
  await button(page, "Menu").last().click();
  await expect(page.getByText(nikos)).toBeVisible();
  answer();
  await page.reload();
  await expect(page.getByText(nikos)).toBeVisible();
});

test("whoever signs in where somebody else's session has ended sees nothing of their orders", async ({
  page,
}) => {
  await rememberSession(page);
  await page.goto("/payments_overview?tabIndex=1");
  const order = page.getByText(bought);
  await expect(order.first()).toBeVisible();
  await endSession(page);
  await tellPhone(page, "receivePush", { event: "user_updated" });
  await expect(page.getByText("Your session has ended. Please log in again.")).toBeVisible();
  await order.first().click();
  await signIn(page, "eleni@zarnel.test");
  await expect(page.getByText("We couldn't find what you are looking for")).toBeVisible();
  await expect(order).toHaveCount(0);
  await page.goBack();
  await expect(page).toHaveURL("/payments_overview?tabIndex=1");
  await expect(page.getByText("You always know where you stand")).toBeVisible(); // This is her first visit.
  await expect(order).toHaveCount(0);
});

const name = (page: Page) => page.getByRole("textbox", { name: "Name" });

/** Opens the link by which this person sets a new password. */
async function openResetLink(page: Page, world: World, email: string) {
  await page.request.post("/sites/gr/api/auth/password/email", { data: { email } });
  const { link = "" } = await world.lastLetter();
  await tellPhone(page, "openLink", link);
  await page.getByRole("textbox", { name: "Email" }).fill(email);
  await page.getByRole("textbox", { name: "New password" }).fill("another1");
  await button(page, "Reset password").click();
}

test("answers that come late sign nobody in or out over the next person", async ({
  page,
  world,
}) => {
  await page.goto("/account");
  const reset = await holdBack(page, "**/api/auth/password/reset");
  await openResetLink(page, world, "maria@zarnel.test");
  await page.goBack();
  await signIn(page, "eleni@zarnel.test");
  await expect(name(page)).toHaveValue(eleni);
  const mariaIsIn = page.waitForResponse("**/api/auth/login");
  reset();
  await mariaIsIn;
  await button(page, "Save changes").click();
  await expect(page.getByText("Your profile has been updated.")).toBeVisible();
  await expect(name(page)).toHaveValue(eleni);

  // Now Eleni leaves for good, and Maria comes before that is done.
  const deletion = await holdBack(page, "**/api/me/terminate");
  await button(page, "Delete account").click();
  const dialog = page.getByRole("dialog", { name: "Delete account" });
  await dialog.getByRole("textbox", { name: "Confirm password" }).fill("zarnel123");
  await dialog.getByRole("button", { name: "Delete account" }).click();
  await openResetLink(page, world, "maria@zarnel.test");
  await expect(page).toHaveURL("/");
  await expect(page.getByRole("switch", { name: "Favourite" }).first()).toBeChecked(); // Eleni likes none.
  await tellPhone(page, "openLink", "zarnel://items/create");
  await page.getByRole("textbox", { name: "Title" }).fill("Old lamp");
  const eleniIsGone = page.waitForResponse("**/api/me/terminate");
  deletion();
  await eleniIsGone;
  await page.reload();
  await expect(page.getByRole("textbox", { name: "Title" })).toHaveValue("Old lamp");
});

test("a window that was left open keeps nobody's things, and ends nobody else's session", async ({
  page,
  context,
}) => {
  await rememberSession(page);
  await page.goto("/sell");
  const title = page.getByRole("textbox", { name: "Title" });
  await title.fill("Maria's lamp");
  await page.route("**/sell", (route) => route.abort()); // It can't begin anew yet.
  const next = await context.newPage();
  await next.goto("/account");
  const isLoggedOut = next.waitForResponse("**/api/auth/logout");
  await button(next, "Log out").click();
  await isLoggedOut;
  await next.goto("/account");
  await signIn(next, "nikos@zarnel.test");
  await expect(name(next)).toHaveValue(nikos);

  await title.fill("Maria's old lamp");
  await tellPhone(page, "receivePush", { event: "user_updated" });
  await expect(page.getByText("Your session has ended. Please log in again.")).toBeVisible();
  await page.evaluate(() =>
    dispatchEvent(new PageTransitionEvent("pageshow", { persisted: true })),
  );
  await expect(title).toBeHidden();
  await page.unroute("**/sell");
  await expect(title).toHaveValue("");
  await next.reload();
  await expect(name(next)).toHaveValue(nikos);
});
