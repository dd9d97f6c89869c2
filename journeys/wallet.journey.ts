import type { Page } from "@playwright/test";
import { chooseFile } from "./support/choose_file.ts";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { tellPhone } from "./support/phone.ts";
import { rememberSession } from "./support/remembered_session.ts";
import { inSight, scroll } from "./support/scroll.ts";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).last();
const field = (page: Page, name: string) => page.getByRole("textbox", { name, exact: true }).last();
const nikos = "nikos@zarnel.test";

async function choosePicture(page: Page, side: string, file: Parameters<Page["setInputFiles"]>[1]) {
  await button(page, side).click();
  await chooseFile(page.getByText("Photo gallery"), file);
}

test("before a first payout people prove who they are", async ({ page, world }) => {
  await world.control("payment-profile", { email: nikos, change: { kycStatus: "none" } });
  await rememberSession(page, nikos);
  await page.goto("/payments_overview");
  await button(page, "Withdraw").click();
  await field(page, "First name").fill("Νίκος");
  await button(page, "Continue").click();
  await expect(page.getByText("Use Latin letters")).toBeVisible();
  await field(page, "First name").fill("Nikolaos");
  await button(page, "Continue").click();
  await expect(button(page, "Submit")).toBeDisabled();
  const unreadable = { name: "a.jpg", mimeType: "image/jpeg", buffer: Buffer.from("no picture") };
  await choosePicture(page, "Front", unreadable);
  await expect(page.getByText("This photo can't be opened. Choose another one.")).toBeVisible();
  await choosePicture(page, "Front", "assets/app/icon.png");
  await choosePicture(page, "Back", "assets/app/foreground.png");
  await button(page, "Submit").click();
  await expect(page.getByText("Thank you! We will check your documents")).toBeVisible();

  await button(page, "Withdraw").click();
  await expect(page.getByText("Your documents are being checked")).toBeVisible();
  await button(page, "OK").click();
  await page.getByRole("tab", { name: "Billing details" }).click();
  await expect(page.getByText("Identity: being checked")).toBeVisible();
  await expect(field(page, "First name")).toHaveValue("Nikolaos");
  await page.goBack(); // Back leads to the wallet, and not away from the page.
  await world.control("clock", { minutes: 5 });
  await button(page, "Withdraw").click();
  await expect(button(page, "Withdrawal")).toBeDisabled(); // There is no bank account yet.
  await button(page, "Back").click();
  await page.getByRole("tab", { name: "Billing details" }).click();
  await expect(page.getByText("Identity: verified")).toBeVisible();
});

test("on an old iPhone a document's picture can be chosen after one was not, and arrives", async ({
  page,
  world,
}) => {
  // Its Safari draws in the page alone, never tells that nothing was chosen, and knows fewer options.
  await page.addInitScript(() => {
    Reflect.deleteProperty(window, "OffscreenCanvas");
    const create = window.createImageBitmap;
    window.createImageBitmap = async (picture: ImageBitmapSource, options?: ImageBitmapOptions) => {
      if (options?.imageOrientation === "from-image") throw new TypeError("No such orientation");
      return create(picture, options);
    };
  });
  await page.route(/\/jpeg_worker-/, (route) => route.abort());
  await world.control("payment-profile", { email: nikos, change: { kycStatus: "none" } });
  await rememberSession(page, nikos);
  await page.goto("/payments_overview");
  await button(page, "Withdraw").click();
  await button(page, "Continue").click();
  await button(page, "Front").click();
  await Promise.all([page.waitForEvent("filechooser"), page.getByText("Photo gallery").click()]);
  await page.getByText("ID card").click();
  await choosePicture(page, "Front", "assets/app/icon.png");
  await choosePicture(page, "Back", "assets/app/foreground.png");
  await button(page, "Submit").click();
  await expect(page.getByText("Thank you! We will check your documents")).toBeVisible();
});

test("a first payout: a bank account, the code for it, and the very amount that was shown", async ({
  page,
  world,
}) => {
  await world.control("wallet", { email: nikos, balance: 100_050 });
  await rememberSession(page, nikos);
  await page.goto("/payments_overview");
  await expect(page.getByText("€ 1.000,50")).toBeVisible();
  await button(page, "Withdraw").click();
  await button(page, "Edit: Bank account").click();
  await field(page, "IBAN").fill("GR16 0110 1250 0000 0001 2300 696");
  await expect(page.getByText("Check the IBAN")).toBeVisible();
  await expect(button(page, "Add account")).toBeDisabled();
  await field(page, "IBAN").fill("GR16 0110 1250 0000 0001 2300 695");
  await field(page, "Address").fill("Ermou 1");
  await field(page, "City").fill("Athens");
  await button(page, "Add account").click();
  await expect(field(page, "Postal code")).toBeFocused();
  await field(page, "Postal code").fill("10563");
  await page.getByRole("combobox", { name: /^Country/ }).click();
  await page.getByRole("option", { name: "Greece", exact: true }).click();
  // He has no two-factor authentication yet; who closes its set-up can begin it again.
  for (const ending of ["Close", "Get started"]) {
    await button(page, "Add account").click();
    await button(page, ending).click();
  }
  const code = page.getByRole("dialog").getByRole("textbox");
  await code.fill("123456");
  await button(page, "Continue").click();
  await expect(page.getByText("Add your phone number")).toBeVisible();
  await code.fill("6912345678");
  await button(page, "Send code").click();
  await expect(page.getByText("Confirm your phone", { exact: true })).toBeVisible();
  await code.fill("123456");
  await button(page, "Finish").click();
  await expect(page.getByText("IBAN: GR1601101250000000012300695")).toBeVisible();

  await button(page, "Edit: Amount").click();
  await field(page, "Amount").fill("9,99");
  await expect(page.getByText("The amount is too small to withdraw")).toBeVisible();
  await field(page, "Amount").fill("1000,51");
  await expect(page.getByText("You don't have that much to withdraw")).toBeVisible();
  await expect(button(page, "Continue")).toBeDisabled();
  await field(page, "Amount").fill("600,05");
  await button(page, "Continue").click();
  await expect(page.getByText("Withdraw in parts: on").first()).toBeVisible();
  const bodies: unknown[] = [];
  page.on("request", (request) => {
    const isPayout = request.method() === "POST" && request.url().endsWith("/withdrawals");
    if (isPayout) bodies.push(request.postDataJSON());
  });
  const letThrough = await holdBack(page, "**/payments/withdrawals");
  await button(page, "Withdrawal").dblclick();
  await button(page, "Back").click(); // Nobody leaves before he knows.
  letThrough();
  await expect(page.getByText("Your withdrawal of € 600,05 is on its way.")).toBeVisible();
  expect(bodies).toMatchObject([{ amount: 60_005, multiple_installments: true }]);
  await button(page, "OK").click();
  await expect(page.getByText("€ 400,45")).toBeVisible();
  await expect(button(page, "Withdraw")).toBeDisabled(); // The bank has to have this payout first.
});

test("the way back from a page that was opened meanwhile leads to the transfer's details", async ({
  page,
}) => {
  await rememberSession(page, "maria@zarnel.test");
  await page.goto("/deposit_route");
  await field(page, "Amount").fill("50");
  const letThrough = await holdBack(page, "**/payments/wallet-topups");
  await button(page, "Get the transfer details").click();
  await tellPhone(page, "openLink", `zarnel://user/messages/${known.conversation}`);
  await expect(page).toHaveURL(`/conversation/${known.conversation}`);
  letThrough();
  await expect(page.getByText("Payment reference")).toBeAttached();
  await page.goBack();
  await expect(page.getByText("Payment reference")).toBeVisible();
  await expect(page).toHaveURL(/\/deposit_details_route\//);
});

test("a donation is left only once it is known what became of it, also after one that can't be read", async ({
  page,
  world,
}) => {
  await rememberSession(page, "maria@zarnel.test");
  const without = ["donations.0.created_at"];
  await world.fail({ path: "/payments/donations", method: "GET", times: 2, without });
  await page.goto("/payments_overview");
  await page.getByText("Donations", { exact: true }).click();
  await button(page, "Donate").click();
  await expect(page.getByText("Your donation", { exact: true })).toBeVisible();
  const letThrough = await holdBack(page, "**/payments/donations");
  await button(page, "Donate").click();
  await button(page, "Back").click();
  letThrough();
  await expect(page.getByText("Thank you!")).toBeVisible();
});

test("a donation whose end nobody can tell is never made twice, and another tab tells of it", async ({
  page,
  world,
}) => {
  const donate = async (tab: Page) => {
    await tab.goto("/payments_overview");
    await tab.getByText("Donations", { exact: true }).click();
    await button(tab, "Donate").click();
    await expect(tab.getByText("Your donation", { exact: true })).toBeVisible();
    await button(tab, "Donate").click();
  };
  const path = "/payments/donations";
  const doubt = page.getByText("We can't tell yet whether your money was sent.");
  await rememberSession(page, "maria@zarnel.test");
  await world.fail({ path, method: "POST", answer: "half" });
  let isSent = false;
  await page.route(`**${path}*`, async (route) => {
    if (route.request().method() === "POST") isSent = true;
    else if (isSent) return route.fulfill({ status: 500 });
    await route.continue();
  });
  await donate(page);
  await expect(doubt).toBeVisible();
  await button(page, "Back").click();
  await expect(button(page, "Try again")).toBeVisible(); // The history fails, too.

  const tab = await page.context().newPage();
  await donate(tab);
  const news = "Your earlier € 5,00 went through. Tap again to send € 5,00.";
  await expect(tab.getByText(news)).toBeVisible();
  await button(tab, "Back").click();
  await expect(tab.getByText("€ 3,00")).toBeVisible();
  await expect(tab.getByText("€ 5,00")).toHaveCount(1);
});

test("tax details that are being saved aren't lost, nor is the number by passing through it", async ({
  page,
}) => {
  await rememberSession(page, nikos);
  await page.goto("/payments_overview?tabIndex=3");
  await button(page, "Add tax details").click();
  await field(page, "Tax number").fill("123456789 ");
  await field(page, "Home address").fill("Ermou 12");
  const confirmation = page.getByRole("checkbox", {
    name: "I confirm that these details are true",
  });
  await confirmation.click();
  const letThrough = await holdBack(page, "**/payments/profile/tax-details");
  await button(page, "Save").click();
  await page.keyboard.press("Escape");
  letThrough();
  await button(page, "Change tax details").click();

  await field(page, "Tax number").focus();
  await expect(field(page, "Tax number")).toHaveValue("");
  await page.keyboard.press("Tab");
  await expect(field(page, "Tax number")).toHaveValue("******789");
});

test("an account added while withdrawing is there at once, one step back from the wallet", async ({
  page,
}) => {
  await rememberSession(page, "maria@zarnel.test");
  await page.goto("/payments_overview?tabIndex=5");
  await expect(page.getByText("IBAN: GR1601101250000000012300695")).toBeVisible();
  await page.getByRole("tab", { name: "Wallet" }).click();
  await button(page, "Withdraw").click();
  await button(page, "Edit: Bank account").click();
  await button(page, "Add another account").click();
  await field(page, "IBAN").fill("CY17 0020 0128 0000 0012 0052 7600");
  await button(page, "Add account").click();
  await page.getByRole("dialog").getByRole("textbox").fill("123456");
  await button(page, "Confirm").click();
  const added = page.getByText("IBAN: CY17002001280000001200527600");
  await expect(added).toBeVisible();
  await expect(page).toHaveURL("/withdraw"); // The browser has closed the account's page.
  await page.goBack();
  await page.getByRole("tab", { name: "Bank accounts" }).click();
  await expect(added).toBeVisible();
});

test("what an order's page has changed shows in the wallet and the billing details", async ({
  page,
  world,
}) => {
  const email = "maria@zarnel.test";
  const openTab = (name: string | RegExp) => page.getByRole("tab", { name }).click();
  await rememberSession(page, email);
  await page.goto("/payments_overview");
  await expect(page.getByText("€ 50,00")).toBeVisible();
  await openTab("Billing details");
  await expect(page.getByText("Identity: verified")).toBeVisible();
  await openTab(/^Orders/);
  await page.getByText("Bought").first().click();
  await expect(page).toHaveURL(/\/order\//);
  // There people pay from their wallet, and tell more about themselves.
  await world.control("wallet", { email, balance: 1234 });
  await world.control("payment-profile", { email, change: { kycStatus: "none" } });
  await button(page, "Back").click();
  await openTab("Wallet");
  await expect(page.getByText("€ 12,34")).toBeVisible();
  await openTab("Billing details");
  await expect(page.getByText("Identity: not verified")).toBeVisible();
});

test("many transactions scroll like few, and none is lost or comes twice", async ({
  page,
  world,
}) => {
  await world.control("orders", { buyer: "eleni@zarnel.test", seller: nikos, times: 150 });
  await rememberSession(page, nikos);
  const pages: string[] = [];
  page.on("response", (response) => {
    const { pathname, searchParams } = new URL(response.url());
    if (!response.ok() || !pathname.endsWith("/payments/orders")) return;
    pages.push(searchParams.get("page") ?? "");
  });
  await page.goto("/payments_overview?tabIndex=1");
  await expect(page.getByText("Sold").first()).toBeVisible();

  const refuse = { status: 500, json: { message: "Not now" } };
  await page.route(/payments\/orders\?.*page=2/, (route) => route.fulfill(refuse), { times: 1 });
  const letThrough = await holdBack(page, /payments\/orders\?.*page=2/);
  let isAsked = false;
  void page.waitForRequest(/payments\/orders\?.*page=2/).then(() => (isAsked = true));
  while (!isAsked) await scroll(page, 9000);
  await scroll(page, 9000);
  await expect(page.getByRole("progressbar")).toBeInViewport({ ratio: 1 });
  letThrough();
  const message = page.getByRole("alert").filter({ hasText: "Not now" });
  const isAboveMessage = async () => {
    const [above, below] = await Promise.all([
      button(page, "Try again").boundingBox(),
      message.boundingBox(),
    ]);
    return above && below && above.y + above.height <= below.y;
  };
  await expect.poll(isAboveMessage).toBe(true);
  await button(page, "Try again").click();

  while (pages.length < 5) await scroll(page, 9000);
  expect(pages).toEqual(Array.from({ length: pages.length }, (_, index) => String(index + 1)));
  expect(await page.getByText("Sold", { exact: true }).count()).toBeLessThan(60); // The other rows aren't drawn.

  await scroll(page, -2000);
  const orderInSight = () => inSight(page.getByRole("link", { name: /€/ }));
  const seen = async () => {
    const order = await orderInSight();
    return [await order.textContent(), await order.boundingBox()];
  };
  const before = await seen();
  const openAndReturn = async () => {
    await (await orderInSight()).click();
    await expect(page).toHaveURL(/\/order\//);
    const id = new URL(page.url()).pathname.split("/").pop();
    await world.control("order", { id, status: "payment_released" });
    await button(page, "Back").click();
    await expect(page).toHaveURL(/payments_overview/);
  };
  await page.route(/payments\/orders\?.*page=2/, (route) => route.fulfill(refuse), { times: 1 });
  await openAndReturn();
  await expect(message).toBeVisible();
  expect(await seen()).toEqual(before);
  await openAndReturn();
  await expect(await orderInSight()).toContainText("Complete");
});
