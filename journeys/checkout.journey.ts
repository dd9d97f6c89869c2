import type { Page } from "@playwright/test";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { nextVersion } from "./support/next_version.ts";
import { tellPhone } from "./support/phone.ts";
import { pressBack } from "./support/press_back.ts";
import { hasCard } from "./support/purchase.ts";
import { rememberSession } from "./support/remembered_session.ts";
import { scroll } from "./support/scroll.ts";
import { signIn } from "./support/sign_in.ts";
import type { World } from "./support/world.ts";

const { kite, gloves } = known;

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name });
const field = (page: Page, name: string) => page.getByRole("textbox", { name, exact: true });

async function fillIn(page: Page, texts: Record<string, string>) {
  for (const [name, text] of Object.entries(texts)) await field(page, name).fill(text);
}

const eleni = { "First name": "Eleni", "Last name": "Dimitriou" };

async function payWithNewCard(page: Page, number: string, pay: string | RegExp) {
  await page.getByRole("radio", { name: "New card" }).click();
  await fillIn(page, { "Card number": number, CVV: "737", "Expiry date": "12/39" });
  await button(page, pay).click();
}

async function chooseLocker(page: Page) {
  await page.getByRole("dialog").getByRole("radio").nth(1).click();
  await button(page, "Select").click();
}

const isPaid = (page: Page, timeout?: number) =>
  expect(page.getByText("The payment was successful!")).toBeVisible({ timeout });

test("a visitor signs in, and buys with a locker and a new card", async ({ page }) => {
  await page.goto(`/product/${kite}`);
  await button(page, "Buy now for € 13,70").click();
  await expect(page.getByText("Log in to buy this item")).toBeVisible();
  await button(page, "Log in / Sign up").click();
  await signIn(page, "eleni@zarnel.test");

  await button(page, "Pay € 13,70").click();
  await expect(page.getByText("Locker is required")).toBeVisible();
  await fillIn(page, { ...eleni, Phone: "6941234567" });
  await page.getByRole("link", { name: "Choose a locker" }).click();
  await chooseLocker(page);
  await expect(page.getByText("Locker is required")).toBeHidden();
  await payWithNewCard(page, "4111111111111111", "Pay € 13,70");
  await isPaid(page);
  await button(page, "OK").click();
  await expect(page).toHaveURL(/\/order\//);
  await page.goBack();
  await expect(page).toHaveURL(`/product/${kite}`);
});

test("what changes hands in person is paid from the wallet, with a code", async ({ page }) => {
  await rememberSession(page);
  await page.goto(`/buy_it_now/${gloves}`);
  await expect(page.getByText("- € 26,95")).toBeVisible();
  await button(page, "Complete purchase").click();
  await page.getByRole("dialog").getByRole("button", { name: "Pay" }).click();
  await field(page, "Enter the 6-digit code").fill("123456");
  await button(page, "Confirm").click();
  await isPaid(page);
});

test("the wallet and a saved card share a purchase that goes to the door", async ({
  page,
  world,
}) => {
  await world.control("wallet", { email: "maria@zarnel.test", balance: 540 });
  await rememberSession(page);
  await page.goto(`/buy_it_now/${kite}`);
  await page.getByRole("radio", { name: "ELTA" }).click();
  await expect(page.getByText("- € 5,40")).toBeVisible();
  await hasCard(page);
  await button(page, "Pay € 10,00").click();
  await isPaid(page);
});

test("whoever has the app open while its next version comes out buys, and follows the order", async ({
  page,
}) => {
  await rememberSession(page);
  const release = nextVersion(page);
  // What gets lost on the way still comes before.
  await page.route(/\/buy_it_now_checkout_page-/, (route) => route.abort(), { times: 2 });
  await page.goto("/");
  await release();
  await tellPhone(page, "openLink", `https://www.zarnel.gr/items/${gloves}`);
  await button(page, /^Buy now for/).click();
  await button(page, "Complete purchase").click();
  await page.getByRole("dialog").getByRole("button", { name: "Pay" }).click();
  await field(page, "Enter the 6-digit code").fill("123456");
  await button(page, "Confirm").click();
  await isPaid(page);
  await button(page, "OK").click();
  await expect(page.getByRole("heading", { name: /^1\. / })).toBeVisible();
});

test("a payment that outlasts the app's patience leads to its one order", async ({
  page,
  world,
}) => {
  await world.fail({ path: `/items/${kite}/buy`, method: "POST", lateness: 14_000 });
  await world.control("wallet", { email: "maria@zarnel.test", balance: 0 });
  await rememberSession(page);
  await page.goto(`/buy_it_now/${kite}`);
  await page.getByRole("radio", { name: "ELTA" }).click();
  await hasCard(page);
  await button(page, "Pay € 15,40").dblclick();
  await button(page, "Back").click(); // Nobody leaves before he knows.
  await isPaid(page, 60_000);
  await expect(page).toHaveURL(/\/order\//);
});

test("a payment of which nobody can tell is said to be open, and found by the next tap", async ({
  page,
  world,
}) => {
  const path = `/items/${kite}/buy`;
  await world.control("wallet", { email: "maria@zarnel.test", balance: 0 });
  await rememberSession(page);
  await page.goto(`/buy_it_now/${kite}`);
  await page.getByRole("radio", { name: "ELTA" }).click();
  await hasCard(page);
  await world.fail({ path, method: "POST", answer: "half" });
  const lookUps = `**${path}/create`;
  await page.route(lookUps, (route) => route.fulfill({ status: 500 }));
  await button(page, "Pay € 15,40").click();
  await expect(page.getByText("We can't tell yet whether your money was sent.")).toBeVisible({
    timeout: 40_000, // It is looked for as long as it can come.
  });
  await page.unroute(lookUps);
  await button(page, "Pay € 15,40").click();
  await isPaid(page);
});

test("a page that was opened above a running payment stays, with the order below it", async ({
  page,
  world,
}) => {
  await world.control("wallet", { email: "maria@zarnel.test", balance: 0 });
  await rememberSession(page);
  await page.goto(`/buy_it_now/${kite}`);
  await page.getByRole("radio", { name: "ELTA" }).click();
  const letThrough = await holdBack(page, `**/items/${kite}/buy`);
  await hasCard(page);
  await button(page, "Pay € 15,40").click();
  await tellPhone(page, "openLink", `zarnel://user/messages/${known.conversation}`);
  await expect(page).toHaveURL(`/conversation/${known.conversation}`);
  letThrough();
  await isPaid(page);
  await button(page, "OK").click();
  await expect(page).toHaveURL(`/conversation/${known.conversation}`);
  // The browser's Back would open the checkout once more, which then finds the order by itself.
  await button(page, "Back").click();
  await expect(page).toHaveURL(/\/order\//);
});

test("each refusal leads where the buyer can go on", async ({ page, world }) => {
  await world.control("wallet", { email: "maria@zarnel.test", balance: 0 });
  await rememberSession(page);
  const refuse = (status: number, code: string, error = {}) =>
    world.fail({ path: `/items/${kite}/buy`, method: "POST", status, code, message: code, error });
  const buy = async () => {
    await button(page, "Buy now for € 13,70").click();
    await page.getByRole("radio", { name: "ELTA" }).click();
    await hasCard(page);
  };
  await page.goto(`/product/${kite}`);
  await buy();
  await refuse(422, "validation.failed", { errors: { city: ["Nobody lives there"] } });
  await button(page, "Pay € 15,40").click();
  await expect(page.getByText("Nobody lives there").first()).toBeInViewport();
  await refuse(401, "unauthorized");
  await refuse(401, "unauthorized"); // This holds when the app asks once more, too.
  await button(page, "Pay € 15,40").click();
  await expect(page.getByText("unauthorized")).toBeVisible();
  await expect(page.getByText("Nobody lives there")).toBeHidden();
  await expect(page).toHaveURL(`/buy_it_now/${kite}`);
  await refuse(404, "not_available");
  await button(page, "Pay € 15,40").click();
  await expect(page.getByText("not_available")).toBeVisible();
  await expect(page).toHaveURL(`/product/${kite}`);
  await buy();
  await refuse(422, "withdrawal_in_progress", { order: { id: Number(known.orderToPay) } });
  await button(page, "Pay € 15,40").click();
  await expect(page).toHaveURL(`/order/${known.orderToPay}`);
});

test("a page that leads to the address lets the mouse scroll on", async ({ page, world }) => {
  await world.control("wallet", { email: "maria@zarnel.test", balance: 0 });
  await rememberSession(page);
  await page.goto(`/buy_it_now/${kite}`);
  await hasCard(page);
  await page.getByRole("radio", { name: "ELTA" }).click();
  await scroll(page, 10_000);
  await expect(button(page, "Pay € 15,40")).toBeInViewport();
});

test("what a seller on holiday offers has costs that add up", async ({ page, world }) => {
  await world.control("person", {
    email: "gr9@zarnel.test",
    change: { vacationUntil: "2099-01-01" },
  });
  await page.goto(`/buy_it_now_unauthenticated/${kite}`);
  await expect(page.getByText(/is on holiday until 01\/01/)).toBeVisible();
  await expect(page.getByText(/^€/)).toHaveText(["€ 10,00", "€ 2,50", "€ 1,20", "€ 13,70"]);
});

/** Maria still has to pay for something that Nikos sells. Gives the order's id. */
async function letOwe(world: World, details: object): Promise<string> {
  const people = { buyer: "maria@zarnel.test", seller: "nikos@zarnel.test" };
  const { ids } = await world.control<{ ids: string[] }>("orders", { ...people, ...details });
  return ids[0] as string;
}

test("what a seller asked for is paid in steps, and again after a refusal", async ({
  page,
  world,
}) => {
  const id = await letOwe(world, { courier: "box-now", isAskedFor: true });
  await world.control("wallet", { email: "maria@zarnel.test", balance: 0 });
  await rememberSession(page);
  await page.goto(`/order/${id}`);
  await button(page, "Pay").click();
  await expect(field(page, "City")).toBeVisible();
  await page.reload();
  await field(page, "City").fill("");
  await button(page, "Continue").click();
  const isMissing = page.getByText("City is required");
  await expect(isMissing).toBeVisible();
  await field(page, "City").fill("A");
  await expect(isMissing).toBeHidden();
  await field(page, "City").fill("");
  await expect(isMissing).toBeVisible();
  await field(page, "City").fill("Athens");
  await button(page, "Continue").click();
  await page.getByRole("radio").nth(1).click();
  await button(page, "Continue").click();
  await expect(page.getByText(/\(locker\)$/)).toBeVisible();
  await payWithNewCard(page, "4000000000003006", /^Pay €/);
  await expect(page.getByText("The payment did not go through")).toBeVisible();
  await button(page, "See the order").click();

  await button(page, "Pay again").click();
  await expect(page.getByText(/\(locker\)$/)).toBeVisible();
  await hasCard(page);
  await button(page, /^Pay €/).click();
  await isPaid(page);
  await button(page, "OK").click();
  await expect(page).toHaveURL(`/order/${id}`);
  await page.goto(`/accept_payment/${id}`); // A reload would do the same.
  await expect(page).toHaveURL(`/order/${id}`);
});

test("a payment of what a seller asked for, when refused, leads to the order that tells why", async ({
  page,
  world,
}) => {
  const id = await letOwe(world, { courier: "elta-post", isAskedFor: true });
  const other = await letOwe(world, { courier: "elta-post" });
  const path = `/payments/orders/${id}/payment-request/accept`;
  const refusals = {
    [id]: { status: 412, code: "order_status_precondition_failed" },
    [other]: { status: 409, code: "active_order_already_exists", error: { order: { id: other } } },
  };
  await world.control("wallet", { email: "maria@zarnel.test", balance: 0 });
  await rememberSession(page);
  for (const [orderId, refusal] of Object.entries(refusals)) {
    await world.fail({ path, message: "Somebody was quicker", ...refusal });
    await page.goto(`/accept_payment/${id}`);
    await button(page, "Continue").click();
    await hasCard(page);
    await button(page, /^Pay €/).click();
    await expect(page.getByText("Somebody was quicker")).toBeVisible();
    await expect(page).toHaveURL(`/order/${orderId}`);
  }
});

test("a seller asks for a price, and the buyer finds the request", async ({ page }) => {
  await rememberSession(page);
  await page.goto(`/conversation/${known.conversation}`);
  await button(page, "Request payment").click();
  await button(page, "Send payment request").click();
  await expect(page.getByText("Price is required")).toBeVisible(); // The two haven't agreed on any price.
  await field(page, "Agreed price").fill("35");
  await button(page, "Send payment request").click();
  await expect(page.getByRole("alert")).toHaveText("Delivery method is required");
  await expect(page.getByRole("radiogroup", { name: /^How will you deliver/ })).toBeFocused();
  await page.getByRole("radio", { name: "Shipping" }).click();
  await button(page, "Send payment request").click();
  await expect(page.getByText("Shipping is required")).toBeVisible();
  await field(page, "Shipping").fill("4,20");
  const signedOut = { status: 401, json: { error: { code: "unauthorized", message: "Who?" } } };
  await page.route("**/payment-request", (route) => route.fulfill(signedOut));
  await button(page, "Send payment request").click();
  await expect(page.getByText("Who?")).toBeVisible();
  await expect(field(page, "Shipping")).toHaveValue("4,20");
  await page.unroute("**/payment-request");
  const letThrough = await holdBack(page, "**/payment-request");
  await button(page, "Send payment request").click();
  await pressBack(page);
  await expect(field(page, "Shipping")).toBeVisible();
  letThrough();
  await expect(page.getByText(/Payment request for/).last()).toBeVisible();
  await expect(page).toHaveURL(`/conversation/${known.conversation}`);
});

test("hundreds of lockers are drawn as they come into sight", async ({ page }) => {
  await page.route("**/boxnow/boxes?*", async (route) => {
    const { boxes } = await (await route.fetch()).json();
    const many = Array.from({ length: 100 }, (_, index) => ({
      ...boxes[0],
      id: `${index}`,
      title: `Locker ${index + 1}`,
    }));
    await route.fulfill({ json: { boxes: many } });
  });
  await rememberSession(page, "eleni@zarnel.test");
  await page.goto(`/buy_it_now/${kite}`);
  await page.getByRole("link", { name: "Choose a locker" }).click();
  const lockers = page.getByRole("dialog").getByRole("radio");
  await expect(lockers.first()).toBeVisible();
  expect(await lockers.count()).toBeLessThan(50);
  const last = page.getByText("Locker 100", { exact: true });
  await expect(async () => {
    await page.mouse.wheel(0, 10_000);
    await expect(last).toBeInViewport({ timeout: 100 });
  }).toPass();
});

test("what PayPal pays waits at an office, and the app may end before it is confirmed", async ({
  page,
  world,
}) => {
  await world.control("configuration", { paypal_escrow_enabled: true });
  await page.addInitScript(() => {
    const key = "hydrated_box/AppEnvironmentCubit";
    const stored = localStorage.getItem(key) ?? "";
    localStorage.setItem(key, stored.replace("greece_production", "bulgaria_production"));
  });
  await world.control("wallet", { email: "maria@zarnel.test", balance: 0 });
  await rememberSession(page);
  await page.goto(`/buy_it_now/${known.kiteInBulgaria}`);
  await page.getByRole("radio", { name: "Speedy" }).click();
  await page.getByRole("link", { name: "Choose a Speedy office" }).click();
  await field(page, "Your address").fill("Sofia");
  await page.getByRole("dialog").getByRole("button", { name: /Sofia/ }).first().click();
  await chooseLocker(page);
  await page.getByRole("radio", { name: "PayPal" }).click();
  await button(page, /^Pay €/).click();
  const bank = page.frameLocator("iframe");
  await expect(bank.getByRole("button", { name: "Confirm the payment" })).toBeVisible();

  await page.reload();
  await button(page, "Complete payment").click();
  await bank.getByRole("button", { name: "Confirm the payment" }).click();
  await isPaid(page);
});
