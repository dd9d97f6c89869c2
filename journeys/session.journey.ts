import type { Page } from "@playwright/test";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { tellPhone } from "./support/phone.ts";
import { endSession, rememberSession } from "./support/remembered_session.ts";
import { signIn } from "./support/sign_in.ts";

const name = "Μαρία Παπαδοπούλου";

async function openMenu(page: Page) {
  await page.goto("/navigation");
  await expect(page.getByText(name)).toBeVisible();
}

test("whoever signed in stays so without a connection and while the server is in trouble", async ({
  page,
  world,
}) => {
  await rememberSession(page);
  await openMenu(page);

  await page.route("**/api/**", (route) => route.abort());
  await page.reload();
  await expect(page.getByText(name)).toBeVisible();
  await page.unroute("**/api/**");

  await world.fail({ path: "/me", status: 500, times: 9 });
  let refusals = 0;
  const isRefusedTwice = page.waitForResponse(
    (answer) => answer.url().endsWith("/api/me") && ++refusals === 2,
  );
  await page.reload();
  await expect(page.getByText("My ads")).toBeVisible();
  await isRefusedTwice; // Then the page asks no more.
  await page.waitForTimeout(500);
  await expect(page.getByText(name)).toBeVisible();
  await world.reset();

  await endSession(page);
  await page.reload({ waitUntil: "commit" }); // The message stays for three seconds.
  await expect(page.getByText("Your session has ended. Please log in again.")).toBeVisible();
  await expect(page.getByText(name)).toBeHidden();
});

test("a session that the server has ended is asked for again where it is needed", async ({
  page,
}) => {
  await rememberSession(page);
  await page.goto("/payments_overview");
  await expect(page.getByText("Available balance")).toBeVisible();
  await endSession(page);
  await page.reload();
  await signIn(page, "maria@zarnel.test");
  await expect(page.getByText("Available balance")).toBeVisible();
});

test("home opens for somebody whose session has ended meanwhile", async ({ page }) => {
  await rememberSession(page);
  await openMenu(page);
  await endSession(page);
  await page.goto("/", { waitUntil: "commit" }); // The message stays for three seconds.
  await expect(page.getByText("Your session has ended. Please log in again.")).toBeVisible();
  await expect(page.getByRole("switch", { name: "Favourite" }).first()).toBeVisible();
});

test("a heart finds out that the session has ended: one signs in above the page, or goes on as a visitor", async ({
  page,
}) => {
  await rememberSession(page);
  await page.goto("/search?q=bicycle");
  const heart = page.getByRole("switch", { name: "Favourite" }).first();
  await expect(heart).toBeChecked();
  await endSession(page);
  await heart.click();
  await expect(page.getByText("Your session has ended. Please log in again.")).toBeVisible();
  await expect(page.getByRole("textbox", { name: "Email" })).toBeVisible();
  await page.goBack();
  await expect(heart).not.toBeChecked(); // Nobody's hearts are shown any more.
  await heart.click();
  await signIn(page, "maria@zarnel.test");
  await expect(heart).toBeChecked();
});

for (const [address, deed, news] of [
  [`/conversation/${known.conversation}`, "Send", "**/messages*"],
  ["/payments_overview", "Top-ups", "**/wallet*"],
] as const) {
  test(`whose session has ended may turn back from the sign-in to ${address}`, async ({ page }) => {
    await rememberSession(page);
    await page.goto(address);
    const button = page
      .getByLabel(deed)
      .or(page.getByText(deed, { exact: true }))
      .first();
    if (deed === "Send") await page.getByRole("textbox").fill("Hello");
    await expect(button).toBeVisible();
    await page.waitForLoadState("networkidle");
    await endSession(page);
    await button.click();
    const email = page.getByRole("textbox", { name: "Email" });
    await expect(email).toBeVisible();
    const isRefused = page.waitForResponse(news);
    await page.getByRole("button", { name: "Back" }).last().click();
    expect((await isRefused).status()).toBe(401);
    await page.waitForTimeout(500);
    await expect(email).toBeHidden({ timeout: 1 });
    await expect(page).toHaveURL(address);
  });
}

test("whose session ends at the checkout signs in above it with the next tap, which pays nothing, and goes on", async ({
  page,
}) => {
  await rememberSession(page);
  await page.goto(`/buy_it_now/${known.gloves}`);
  const firstName = page.getByRole("textbox", { name: "First name" });
  await firstName.fill("Marika");
  await endSession(page);
  // The app itself finds out, and nobody is held up.
  await tellPhone(page, "receivePush", { event: "user_updated" });
  await expect(page.getByText("Your session has ended. Please log in again.")).toBeVisible();

  const pay = async () => {
    await page.getByRole("button", { name: "Complete purchase" }).click();
    await page.getByRole("dialog").getByRole("button", { name: "Pay" }).click();
  };
  await pay();
  await signIn(page, "maria@zarnel.test");
  await expect(firstName).toHaveValue("Marika");
  const code = page.getByRole("textbox", { name: "Enter the 6-digit code" });
  await page.waitForLoadState("networkidle");
  await expect(code).toBeHidden();
  await pay();
  await code.fill("123456");
  await endSession(page);
  await page.getByRole("button", { name: "Confirm" }).click();
  await signIn(page, "maria@zarnel.test");
  await expect(code).toHaveValue("123456");
  await expect(page.getByText("Please log in to continue")).toBeHidden({ timeout: 1 });
  await page.getByRole("button", { name: "Confirm" }).click();
  await expect(page.getByText("The payment was successful!")).toBeVisible();
});

test("whose session ends at an order signs in above it to learn how to send the parcel", async ({
  page,
  world,
}) => {
  const [buyer, seller] = ["maria@zarnel.test", "nikos@zarnel.test"];
  const moves = ["order-request/approve", "parcels/issue-voucher"];
  await world.control("orders", { buyer, seller, courier: "geniki-taxydromiki-gr", moves });
  await rememberSession(page, seller);
  await page.goto(`/order/${known.newOrder}`);
  const send = page.getByRole("button", { name: "Send the parcel", exact: true }).last();
  await expect(send).toBeVisible();
  await endSession(page);
  await tellPhone(page, "receivePush", { event: "user_updated" });
  await expect(page.getByText("Your session has ended. Please log in again.")).toBeVisible();
  await send.click();
  await signIn(page, seller);
  await send.click();
  await expect(page.getByText(/Pack the item well\.$/)).toBeVisible();
});

test("whose session has ended may turn back from the sign-in to an order", async ({ page }) => {
  await rememberSession(page);
  const address = `/order/${known.finishedOrder}`;
  await page.goto(address);
  const review = page.getByRole("button", { name: "Write a review" });
  await expect(review).toBeVisible();
  await endSession(page);
  await tellPhone(page, "receivePush", { event: "user_updated" });
  await expect(page.getByText("Your session has ended. Please log in again.")).toBeVisible();
  await review.click();
  const email = page.getByRole("textbox", { name: "Email" });
  await expect(email).toBeVisible();
  const isRefused = page.waitForResponse(`**/orders/${known.finishedOrder}*`);
  await page.getByRole("button", { name: "Back" }).last().click();
  expect((await isRefused).status()).toBe(401);
  await page.waitForTimeout(500);
  await expect(email).toBeHidden({ timeout: 1 });
  await expect(page).toHaveURL(address);
});

test("whose session ends while they choose how much to give signs in above, and gives that", async ({
  page,
}) => {
  await rememberSession(page);
  await page.goto("/payments_overview");
  await page.getByText("Donations", { exact: true }).click();
  await page.getByRole("button", { name: "Donate" }).click();
  await page.getByRole("button", { name: "Edit: Your donation" }).click();
  await page.getByRole("textbox", { name: "Amount" }).fill("7,50");
  await endSession(page);
  await page.getByRole("button", { name: "Continue" }).click();
  await signIn(page, "maria@zarnel.test");
  await expect(page.getByText("€ 7,50")).toBeVisible();
});

test("whose session ends while they choose a bank account signs in above, and withdraws to that", async ({
  page,
}) => {
  await rememberSession(page);
  await page.goto("/withdraw");
  await page.getByRole("button", { name: "Edit: Bank account" }).click();
  const account = page.getByText("IBAN: GR1601101250000000012300695");
  await expect(page.getByRole("button", { name: "Add another account" })).toBeVisible();
  await endSession(page);
  await account.last().click();
  const isAskedAgain = page.waitForResponse(
    (answer) => /withdrawals\/create\?.*bank_account_id=\d/.test(answer.url()) && answer.ok(),
  );
  await signIn(page, "maria@zarnel.test");
  await isAskedAgain;
  await expect(account).toBeVisible();
  await expect(page).toHaveURL("/withdraw");
});

test("whose session ends before a holiday is saved signs in above, and saves it", async ({
  page,
}) => {
  await rememberSession(page);
  await page.goto("/account");
  await page.getByRole("link", { name: "Holiday mode" }).click();
  await page.getByRole("switch", { name: "Holiday mode" }).click();
  await page.getByRole("button", { name: "Return date: DD/MM" }).click();
  await page.getByRole("grid").getByRole("button", { disabled: false }).first().click();
  const date = page.getByRole("button", { name: /^Return date: \d/ });
  await expect(date).toBeVisible();
  await endSession(page);
  const save = page.getByRole("button", { name: "Save changes" });
  await save.click();
  await signIn(page, "maria@zarnel.test");
  await expect(date).toBeVisible();
  await save.click();
  await expect(page.getByText("Your holiday mode has been updated.")).toBeVisible();
});

test("whoever signs in while a search is open sees the own hearts there", async ({ page }) => {
  await page.goto("/search?q=bicycle");
  const heart = page.getByRole("switch", { name: "Favourite" }).first();
  await expect(heart).not.toBeChecked();
  await heart.click();
  await signIn(page, "maria@zarnel.test"); // Maria likes this one already.
  await expect(heart).toBeChecked();
});

test("whoever signs in over somebody else's session, by a mailed link, sees none of their hearts", async ({
  page,
  world,
}) => {
  await rememberSession(page);
  await page.goto("/");
  const hearts = page.getByRole("switch", { name: "Favourite", checked: true });
  await expect(hearts.first()).toBeVisible();
  const email = "eleni@zarnel.test"; // Eleni likes nothing yet.
  await page.request.post("/sites/gr/api/auth/password/email", { data: { email } });
  const { link = "" } = await world.lastLetter();
  await tellPhone(page, "openLink", link);
  await page.getByRole("textbox", { name: "Email" }).fill(email);
  await page.getByRole("textbox", { name: "New password" }).fill("another1");
  await page.getByRole("button", { name: "Reset password" }).click();
  await expect(page).toHaveURL("/");
  await expect(hearts).toHaveCount(0);
});

test("whoever signs in on a seller's page sees that they follow the seller", async ({ page }) => {
  await page.goto(`/search?seller=${known.nikos}`);
  await page.getByRole("button", { name: "Follow", exact: true }).click();
  await signIn(page, "maria@zarnel.test"); // Maria has followed him for long.
  await expect(page.getByRole("button", { name: "Following" })).toBeVisible();
});

test("signing out in one tab does so in the others, also without a connection by then", async ({
  page,
  context,
}) => {
  await rememberSession(page);
  await openMenu(page);
  const other = await context.newPage();
  await other.goto("/unconfirmed_navigation");
  const logOut = other.getByText("Log out");
  await expect(logOut).toBeVisible();
  await context.setOffline(true);
  await logOut.click();
  await expect(other).toHaveURL("/");
  await context.setOffline(false);
  await expect(page.getByText("Log in")).toBeVisible();
  await expect(page.getByText(name)).toBeHidden();
});

test("a session that the server has ended leaves what is typed in other tabs; whoever signs in next does so in all", async ({
  page,
  context,
}) => {
  await rememberSession(page);
  await page.goto("/account");
  const typed = page.getByRole("textbox", { name: "Name" });
  await expect(typed).toHaveValue(name);
  await typed.fill("Mary");
  const other = await context.newPage();
  const signInAs = async (tab: Page, email: string) => {
    await expect(tab.getByRole("button", { name: "Next" })).toBeVisible();
    await signIn(tab, email);
  };

  await endSession(page);
  await other.goto("/account");
  await expect(other.getByRole("button", { name: "Next" })).toBeVisible();
  await page.getByRole("button", { name: "Save changes" }).click();
  await signInAs(page, "maria@zarnel.test");
  await expect(typed).toHaveValue("Mary");
  await expect(other.getByRole("textbox", { name: "Name" })).toHaveValue(name);

  await endSession(page);
  await other.reload();
  await signInAs(other, "nikos@zarnel.test");
  await expect(typed).toHaveValue("Νίκος Γεωργίου");
});

test("the number of unread messages changes by itself", async ({ page, world }) => {
  const user = await rememberSession(page);
  await openMenu(page);
  await expect(async () => {
    await world.control("realtime", {
      channel: `private-user-${user.id}`,
      event: "notify-user",
      data: { unreadConversations: 42, conversationId: "1" },
    });
    await expect(page.getByText("42", { exact: true })).toBeVisible({ timeout: 200 });
  }).toPass();
});

test("a blocked person learns why and can sign out", async ({ page, world }) => {
  await rememberSession(page);
  await openMenu(page);
  await world.control("person", {
    email: "maria@zarnel.test",
    change: { blockedUntil: "2099-01-01" },
  });
  await page.reload();
  await expect(page.getByText("Access blocked")).toBeVisible();
  await page.getByText("Log out").click();
  await expect(page.getByText("You have been logged out.")).toBeVisible();
  await expect(page.getByText("Access blocked")).toBeHidden();
});

test("an app that is too old is offered the update once", async ({ page, world }) => {
  await rememberSession(page);
  await openMenu(page);
  await world.control("minimum-version", { version: "99.0.0" });
  const letThrough = await holdBack(page, "**/categories/all*");
  await page.reload();
  await expect(page.getByText("Time to update")).toHaveCount(1);
  await page.getByRole("button", { name: "Not now" }).click();
  await expect(page.getByText("Time to update")).toHaveCount(0);
  const isRefused = page.waitForResponse("**/categories/all*");
  letThrough();
  await isRefused;
  await page.waitForTimeout(500);
  await expect(page.getByText("Time to update")).toHaveCount(0);
  await expect(page.getByText(name)).toBeVisible();
});
