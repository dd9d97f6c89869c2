import type { Page } from "@playwright/test";
import { pageAfterChannel } from "../src/platform/web_view/page_after_channel.ts";
import { openSection } from "./support/gallery.ts";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { rememberSession, rightsOf } from "./support/remembered_session.ts";

// The pieces that all pages which take payments have in common.

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

/** All that a browser keeps, and all that the app tells others about itself. */
const traces = (page: Page) =>
  page.evaluate(() =>
    JSON.stringify([
      location.href,
      history.state,
      { ...localStorage },
      { ...sessionStorage },
      document.cookie,
      (globalThis as unknown as { __phone: { requests: unknown } }).__phone.requests,
    ]),
  );

async function typeCard(page: Page, number: string, date = "12/39") {
  await page.getByRole("radio", { name: "New card" }).click();
  await page.getByRole("textbox", { name: "Card number" }).fill(number);
  await page.getByRole("textbox", { name: "CVV" }).fill("737");
  await page.getByRole("textbox", { name: "Expiry date" }).fill(date);
}

test("a new card goes to the card provider alone and leaves no trace", async ({ page }) => {
  const written: string[] = [];
  page.on("console", (message) => written.push(message.text()));
  const sent: string[] = [];
  page.on("request", (request) => sent.push(`${request.url()} ${request.postData()}`));
  await rememberSession(page);
  await openSection(page, "Paying");

  await typeCard(page, "4000000000005001");
  await button(page, "Get something to pay with").click();
  await expect(page.getByText("The card could not be added")).toBeVisible();

  await typeCard(page, "4000000000001000");
  await button(page, "Get something to pay with").click();
  await expect(page.getByText("card with an id")).toBeVisible();

  const digits = /4000\s*0000\s*0000|\b737\b/;
  const told = sent.filter((request) => digits.test(request));
  expect(told).toHaveLength(2);
  for (const request of told) expect(request).toMatch(/^\S+\/outside\/cards\/data /);
  expect(written.join()).not.toMatch(digits);
  expect(await traces(page)).not.toMatch(digits);
});

test("a card that is typed wrong is asked for again, and nobody hears of it", async ({ page }) => {
  await rememberSession(page);
  await openSection(page, "Paying");
  const sent: string[] = [];
  await typeCard(page, "4000000000001001", "01/20");
  page.on("request", (request) => sent.push(request.url()));
  await button(page, "Get something to pay with").click();
  await expect(page.getByText("Check the card number")).toBeVisible();
  await expect(page.getByText("This card has expired")).toBeVisible();
  await expect(page.getByRole("textbox", { name: "Card number" })).toBeFocused();
  expect(sent.filter((url) => /cards/.test(url))).toEqual([]);

  await page.getByRole("textbox", { name: "Expiry date" }).fill("01/39");
  await page.getByRole("radio", { name: /X{6}/ }).click();
  await expect(page.getByText("Check the card number")).toBeHidden();
  await page.getByRole("radio", { name: "New card" }).click();
  await expect(page.getByText("Check the card number")).toBeVisible();
  await expect(page.getByText("This card has expired")).toBeHidden();
});

test("a phone's web view hears what the page about the browser posts at once", async ({
  page,
  baseURL,
}) => {
  const address = `${baseURL}/resources/browserinfo`;
  const heard: string[] = [];
  await page.exposeFunction("hear", (text: string) => heard.push(text));
  await page.addInitScript("window.ReactNativeWebView = { postMessage: (text) => hear(text) }");
  await page.route(address, (route) => {
    if (!route.request().isNavigationRequest()) return route.continue();
    const body = pageAfterChannel(address, { "x-os": "android" }, "messageHandler");
    return route.fulfill({ contentType: "text/html", body });
  });
  await page.goto(address);
  await expect.poll(() => heard).toHaveLength(1);
  expect(JSON.parse(heard[0] as string)).toMatchObject({
    userAgent: await page.evaluate(() => navigator.userAgent),
    acceptHeader: expect.stringMatching(/^text\/html/),
  });
  expect(await page.evaluate(() => document.compatMode)).toBe("CSS1Compat"); // The frame has a document type of its own.
});

/** Buys something that the buyer still has to confirm at a page of another host. Gives the order's id. */
async function buy(page: Page): Promise<string> {
  const headers = await rightsOf(page);
  const api = "/sites/gr/api/items";
  const { items } = await (await page.request.get(`${api}/trending`, { headers })).json();
  for (const { id } of items) {
    const answer = await page.request.get(`${api}/${id}/buy/create`, { headers });
    const { costs } = await answer.json();
    const [courier] = costs?.couriers ?? [];
    if (!courier) continue;
    const purchase = await page.request.post(`${api}/${id}/buy`, {
      headers,
      data: {
        first_name: "Maria",
        last_name: "Papadopoulou",
        phone: "6941234567",
        phone_country: "GR",
        address_line_1: "Ermou 1",
        city: "Athens",
        postal_code: "10563",
        country: "GR",
        delivery_point_id: "1",
        courier_slug: courier.slug,
        total_cost: courier.total_cost,
        payment_method: { name: "paypal", resource_id: "paypal" },
        browser_info: { javascript_enabled: true },
      },
    });
    const { order } = await purchase.json();
    if (order) return order.id;
  }
  throw new Error("Nothing can be bought");
}

async function askForOutcome(page: Page, orderId: string) {
  await page.getByRole("textbox", { name: "Number of an order" }).fill(orderId);
  await button(page, "See what became of its payment").click();
}

test("a payment is confirmed at the buyer's bank, and its outcome told", async ({ page }) => {
  await rememberSession(page);
  await openSection(page, "Paying");
  const address = page.url();
  const letThrough = await holdBack(page, "**/determine-result");
  await askForOutcome(page, await buy(page));
  await expect(page.getByText("Your payment is being processed…")).toBeVisible();
  await page.keyboard.press("Escape"); // The sheet can't be closed yet.
  letThrough();
  await page.frameLocator("iframe").getByRole("button", { name: "Confirm the payment" }).click();
  await expect(page.getByText("The payment was successful!")).toBeVisible();
  await button(page, "OK").click();
  await expect(page.getByText("The payment was successful!")).toBeHidden();
  await expect(page).toHaveURL(address);
});

test("who leaves the bank's page, or is refused there, is told so", async ({ page, world }) => {
  await rememberSession(page);
  await openSection(page, "Paying");
  const orderId = await buy(page);

  await askForOutcome(page, orderId);
  await expect(page.frameLocator("iframe").getByRole("button", { name: "Refuse" })).toBeVisible();
  await page.goBack();
  await expect(page.getByText("Something went wrong")).toBeVisible();
  await expect(page.getByText("The payment did not go through")).toBeHidden();
  await button(page, "See the order").click();

  await askForOutcome(page, orderId);
  await page.frameLocator("iframe").getByRole("button", { name: "Refuse" }).click();
  await expect(page.getByText("The payment did not go through")).toBeVisible();
  await button(page, "See the order").click();

  const path = `/payments/orders/${orderId}/payment/determine-result`;
  await world.fail({ path, answer: "nonsense" });
  await askForOutcome(page, orderId);
  await expect(page.getByText("Something went wrong")).toBeVisible();
  await expect(page.getByText("The payment did not go through")).toBeHidden();
});

test("an app that was closed at the bank's page opens with the order", async ({ page }) => {
  await rememberSession(page);
  await openSection(page, "Paying");
  const orderId = await buy(page);
  await askForOutcome(page, orderId);
  await expect(page.frameLocator("iframe").getByRole("button", { name: "Refuse" })).toBeVisible();
  await page.reload();
  await button(page, "Complete payment").click();
  await page.frameLocator("iframe").getByRole("button", { name: "Confirm the payment" }).click();
  await expect(page.getByText("The payment was successful!")).toBeVisible();
});

test("whoever wants to be paid is told how that works, and says who he is", async ({ page }) => {
  await rememberSession(page, "eleni@zarnel.test");
  await openSection(page, "Paying");
  await button(page, "A page that takes anybody").click();
  await expect(page.getByText("For people without a profile")).toBeVisible();
  await page.goBack();

  await button(page, "A page that pays out").click();
  for (const _ of [1, 2, 3]) await button(page, "Next").click();
  await page.goBack(); // Back leads to the gallery, past the page that can't do without its address.
  await expect(button(page, "A page that pays")).toBeVisible();

  await button(page, "A page that pays out").click();
  for (const _ of [1, 2, 3]) await button(page, "Next").click();
  await button(page, "Continue").click();

  const name = page.getByRole("textbox", { name: "First name" });
  await name.fill("Eleni 2");
  await page.getByRole("textbox", { name: "Last name" }).fill("Dimitriou");
  await page.getByRole("button", { name: /^Date of birth/ }).click();
  for (const choice of ["2000", /Mar/, "7"]) {
    await page.getByRole("dialog").getByRole("button", { name: choice }).first().click();
  }
  await button(page, "Save").click();
  await expect(name).toBeFocused();
  await name.fill("Eleni");
  await page.getByRole("combobox", { name: /^Nationality/ }).click();
  await page.getByRole("textbox", { name: "Search" }).fill("Bul");
  await page.getByRole("option", { name: "Bulgaria" }).click();
  await button(page, "Save").click();
  await expect(page.getByText("For Eleni")).toBeVisible();
});
