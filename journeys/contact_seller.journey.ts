import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { rememberSession } from "./support/remembered_session.ts";

const listing = `/product/${known.motorcycle}`;

test("a question opens the conversation with the seller, after a word about safety", async ({
  page,
}) => {
  await rememberSession(page, "eleni@zarnel.test");
  await page.goto(listing);
  await page.getByRole("button", { name: "Ask a question" }).click();
  const proceed = page.getByRole("button", { name: "Continue to chat" });
  await expect(proceed).toBeDisabled();
  await page.getByRole("checkbox").click();
  await proceed.click();
  await page.getByPlaceholder("Write a message…").fill("Does it come with a lock?");
  await page.getByRole("button", { name: "Send a message" }).click();
  await expect(page).toHaveURL(/\/conversation\//);
  const said = page.getByText("Does it come with a lock?").and(page.locator(":not(textarea)"));
  await expect(said).toBeVisible();
});

test("an offer can be corrected, and stands in the conversation as it was typed", async ({
  page,
  world,
}) => {
  await rememberSession(page, "eleni@zarnel.test");
  await page.goto(listing);
  await page.getByRole("button", { name: "Make an offer" }).click();
  const sheet = page.getByRole("dialog", { name: "Make an offer" });
  const send = sheet.getByRole("button", { name: "Make an offer" });
  await expect(send).toBeDisabled();
  await sheet.getByRole("radio", { name: /Set a price/ }).click();
  const price = sheet.getByRole("textbox");
  await price.fill("1,5");
  const errors = { amount: ["Too low"] };
  await world.fail({ path: "/bids", method: "POST", status: 422, error: { errors } });
  await send.click();
  await expect(sheet.getByText("Too low")).toBeVisible();
  await price.fill("12,5");
  const letThrough = await holdBack(page, "**/bids");
  await send.click();
  // Whoever closed the sheet now wouldn't hear what becomes of the offer.
  await expect(sheet.getByRole("button", { name: "Close" })).toBeDisabled();
  await page.keyboard.press("Escape");
  letThrough();
  await expect(page).toHaveURL(/\/conversation\//);
  await expect(page.getByText("12,50 €").first()).toBeVisible();
});
