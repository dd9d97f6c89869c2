import type { Page } from "@playwright/test";
import { chooseFile } from "./support/choose_file.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { tellPhone } from "./support/phone.ts";
import { rememberSession, rightsOf } from "./support/remembered_session.ts";
import { scroll } from "./support/scroll.ts";

/** Maria sells what Nikos asks about. */
const conversation = `/conversation/${known.conversation}`;

async function write(page: Page, text: string) {
  await page.getByRole("textbox", { name: "Write a message" }).fill(text);
  await page.getByRole("button", { name: "Send" }).click();
}

const said = (page: Page, text: string) =>
  page.getByText(text).and(page.locator(":not([role=status])"));

/** Nikos makes his offer on the listing's page. */
async function offerFor(page: Page, amount: number) {
  const headers = await rightsOf(page, "nikos@zarnel.test");
  const api = "/sites/gr/api";
  const answer = await page.request.get(`${api}/chat/${known.conversation}`, { headers });
  const { featured_item } = (await answer.json()).conversation.item_bundle;
  const data = { amount, item_ids: [featured_item.id] };
  await page.request.post(`${api}/bids`, { headers, data });
}

test("two people talk, and each sees at once what the other says", async ({
  page: maria,
  phoneOf,
}) => {
  const nikos = await phoneOf("nikos@zarnel.test");
  await rememberSession(maria);
  await Promise.all([maria.goto(conversation), nikos.goto(conversation)]);

  await write(nikos, "<b>Is it</b> still there? www.example.com");
  await expect(said(maria, "<b>Is it</b> still there?")).toBeVisible();
  await expect(maria.getByRole("link", { name: "https://www.example.com" })).toBeVisible();
  // What is there when the page opens isn't read out.
  await expect(nikos.getByText("This is the beginning of your conversation")).toBeVisible();
  await write(maria, "Yes, it is.");
  await expect(said(nikos, "Yes, it is.")).toBeVisible();
  await expect(nikos.getByRole("status")).toHaveText(/^Μαρία.*: Yes, it is\.$/);

  await nikos.context().setOffline(true);
  await write(nikos, "Then I'll take it");
  await expect(nikos.getByText("Not sent")).toBeVisible();
  await nikos.context().setOffline(false);
  await nikos.getByRole("link", { name: "Try again" }).click();
  await expect(said(maria, "Then I'll take it")).toBeVisible();
  await expect(nikos.getByText("Not sent")).toBeHidden();
  await expect(nikos.getByText("Then I'll take it")).toHaveCount(1);
});

test("a picture that the line has swallowed is sent again, and arrives once", async ({
  page: maria,
  phoneOf,
}) => {
  const nikos = await phoneOf("nikos@zarnel.test");
  await rememberSession(maria);
  await Promise.all([maria.goto(conversation), nikos.goto(conversation)]);
  await expect(maria.getByRole("button", { name: "Request payment" })).toBeVisible();

  await maria.getByRole("button", { name: "Attach" }).click();
  await expect(maria.getByRole("button", { name: "Gallery" })).toBeVisible();
  await maria.context().setOffline(true);
  await chooseFile(maria.getByRole("button", { name: "Gallery" }), "assets/app/icon.png");
  await expect(maria.getByText("Not sent")).toBeVisible();
  await maria.context().setOffline(false);
  await maria.getByRole("link", { name: "Try again" }).click();
  await expect(nikos.getByRole("button", { name: "Photo", exact: true })).toHaveCount(1);
});

test("what didn't go out is still there on another country's site", async ({ page }) => {
  await rememberSession(page, "nikos@zarnel.test");
  await page.goto("/conversation/2000012");
  await expect(page.getByRole("textbox", { name: "Write a message" })).toBeVisible();
  await page.context().setOffline(true);
  await write(page, "Is it new?");
  await expect(page.getByText("Not sent")).toBeVisible();
  await page.context().setOffline(false);
  await page.getByRole("button", { name: "Back", exact: true }).click();
  await page.getByRole("button", { name: "Menu" }).first().click();
  await page.getByRole("link", { name: "Greece" }).click();
  await page.getByRole("radio", { name: "Cyprus" }).click();
  await expect(page).toHaveURL("/");
  await page.getByRole("button", { name: "Menu" }).first().click();
  await page.getByRole("link", { name: "Messages" }).click();
  await page.getByRole("button", { name: "Ανδρέας" }).first().click();
  const isSent = page.waitForResponse(
    (answer) => answer.request().method() === "POST" && answer.url().endsWith("/messages"),
  );
  await page.getByRole("link", { name: "Try again" }).click();
  expect((await isSent).ok()).toBe(true);
  await expect(page.getByText("Not sent")).toBeHidden();
  await expect(page.getByText("Is it new?")).toBeVisible();
});

test("an offer is made, countered and accepted, and each sees the other's step", async ({
  page: maria,
  phoneOf,
}) => {
  const nikos = await phoneOf("nikos@zarnel.test");
  await rememberSession(maria);
  await Promise.all([maria.goto(conversation), nikos.goto(conversation)]);
  await expect(maria.getByRole("button", { name: "Request payment" })).toBeVisible();

  await offerFor(nikos, 20);
  await expect(said(maria, "Made an offer of 20,00 €")).toBeVisible();
  await expect(nikos.getByRole("button", { name: "Cancel" })).toBeVisible();

  await maria.getByRole("button", { name: "Accept" }).click();
  await maria.getByRole("button", { name: "No", exact: true }).click();
  await maria.getByRole("button", { name: "Counter-offer" }).click();
  await expect(maria.getByRole("button", { name: "Send counter-offer" })).toBeDisabled();
  await maria.getByRole("textbox", { name: "Your counter-offer" }).fill("25,5");
  await maria.getByRole("button", { name: "Send counter-offer" }).click();
  await expect(said(nikos, "Made a counter-offer of 25,50 €")).toBeVisible();
  await expect(nikos.getByRole("button", { name: "Cancel" })).toBeHidden();

  await nikos.getByRole("button", { name: "Accept" }).click();
  await nikos.getByRole("button", { name: "Yes" }).click();
  await expect(nikos).toHaveURL(/buy_it_now/);
  await expect(said(maria, "Accepted the offer of 25,50 €")).toBeVisible();
  await expect(maria.getByRole("button", { name: "Cancel" })).toBeHidden();
  await maria.goto("/conversations");
  const outcome = maria.getByRole("button", { name: /Accepted the offer of\s*25,50 €/ });
  await expect(outcome).toBeVisible();
});

test("who is bothered blocks and reports the other person, and leaves", async ({ page, world }) => {
  await rememberSession(page);
  await page.goto(conversation);
  const about = page.getByRole("button", { name: "About this person" });
  await about.click();
  await page.getByRole("button", { name: "Block user" }).click();
  await about.click();
  await expect(page.getByRole("button", { name: "Unblock user" })).toBeVisible();

  await page.getByRole("button", { name: "Report conversation" }).click();
  const report = page.getByRole("button", { name: "Report", exact: true });
  await page.getByRole("checkbox").click();
  await expect(report).toBeDisabled();
  await page.getByRole("textbox", { name: "Reason" }).fill("He asks for my password");
  await report.click();
  await expect(page.getByText("Thank you for your report.")).toBeVisible();

  await world.fail({
    path: `/chat/${known.conversation}`,
    method: "DELETE",
    status: 422,
    message: "Not now",
  });
  const leave = async () => {
    await page.getByRole("button", { name: "Leave conversation" }).click();
    await page.getByRole("dialog").getByRole("button").last().click();
  };
  await leave();
  await expect(page.getByText("Not now")).toBeVisible();
  await about.click();
  await leave();
  await expect(about).toBeHidden();
});

test("a conversation can be left when the other person is gone", async ({ page }) => {
  await rememberSession(page);
  await page.route(`**/api/chat/${known.conversation}`, async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    if (json.conversation) json.conversation.other_subscribers = [];
    await route.fulfill({ response, json });
  });
  await page.goto(conversation);
  await page.getByRole("button", { name: "About this person" }).click();
  await page.getByRole("button", { name: "Leave conversation" }).click();
  await page.getByRole("dialog").getByRole("button").last().click();
  await expect(page).toHaveURL("/");
});

test("a conversation that was opened more than once closes as one", async ({ page }) => {
  await rememberSession(page);
  await page.goto("/conversations");
  const about = page.getByRole("button", { name: "About this person" });
  const field = page.getByRole("textbox", { name: "Write a message" });
  const openTwice = async () => {
    await page.getByRole("button", { name: "Ιωάννα" }).click();
    await field.fill("Opened");
    await tellPhone(page, "openLink", `zarnel://user/messages/${known.conversationAboutBoots}`);
    await expect(page.getByPlaceholder("Write a message")).toHaveCount(2);
    await expect(field).toHaveValue("Opened"); // What is being written goes along.
  };
  await openTwice();
  await about.click();
  await page.getByRole("button", { name: "Mark as unread" }).click();
  await expect(page).toHaveURL("/conversations");

  await openTwice();
  await about.click();
  await page.getByRole("button", { name: "Leave conversation" }).click();
  await page.getByRole("dialog").getByRole("button").last().click();
  await expect(page).toHaveURL("/conversations");
});

test("one's own message comes into sight, and its link opens through the marketplace", async ({
  page,
}) => {
  await rememberSession(page);
  await page.goto("/conversations");
  const headers = await rightsOf(page);
  for (let index = 1; index <= 19; index++) {
    const data = { message: `Line ${index}` };
    await page.request.post(`/sites/gr/api/chat/${known.conversation}/messages`, { headers, data });
  }
  let letThrough = () => {};
  const isLetThrough = new Promise<void>((resolve) => {
    letThrough = resolve;
  });
  await page.route(`**/api/chat/${known.conversation}`, async (route) => {
    await isLetThrough;
    const response = await route.fetch();
    const json = await response.json();
    json.conversation.external_links_url = "https://gate.example/?from=chat";
    await route.fulfill({ response, json });
  });
  await page.reload();
  await page.getByRole("button", { name: "Line 19" }).click();
  const latest = page.getByText("Line 19", { exact: true });
  await expect(latest).toBeInViewport();
  await scroll(page, -800);
  await expect(latest).not.toBeInViewport();
  await write(page, "See www.example.com");
  const link = page.getByRole("link", { name: "https://www.example.com" });
  await expect(said(page, "See https://www.example.com")).toBeInViewport();
  await expect(link).toBeHidden(); // Where it has to be checked isn't known yet.

  letThrough();
  await expect(page.getByRole("button", { name: "Request payment" })).toBeVisible();
  await page.context().route("https://gate.example/**", (route) => route.fulfill({ body: "" }));
  const [opened] = await Promise.all([page.context().waitForEvent("page"), link.click()]);
  await expect(opened).toHaveURL(/^https:..gate\.example.*url=https%3A%2F%2Fwww\.example\.com/);
});
