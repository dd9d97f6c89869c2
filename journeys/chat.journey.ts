import type { Page } from "@playwright/test";
import { expect, test } from "./support/journey.ts";
import { rememberSession } from "./support/remembered_session.ts";
import { secondPerson } from "./support/second_person.ts";

/** Maria sells what Nikos asks about. */
const conversation = "/conversation/2000000";

async function write(page: Page, text: string) {
  await page.getByRole("textbox", { name: "Write a message" }).fill(text);
  await page.getByRole("button", { name: "Send" }).click();
}

test("two people talk, and each sees at once what the other says", async ({
  page: maria,
  browser,
  baseURL,
}) => {
  const nikos = await secondPerson(browser, baseURL, "nikos@zarnel.test");
  await rememberSession(maria);
  await Promise.all([maria.goto(conversation), nikos.goto(conversation)]);

  await write(nikos, "<b>Is it</b> still there? www.example.com");
  await expect(maria.getByText("<b>Is it</b> still there?")).toBeVisible();
  await expect(maria.getByRole("link", { name: "https://www.example.com" })).toBeVisible();
  await write(maria, "Yes, it is.");
  await expect(nikos.getByText("Yes, it is.")).toBeVisible();

  await nikos.context().setOffline(true);
  await write(nikos, "Then I'll take it");
  await expect(nikos.getByText("Not sent")).toBeVisible();
  await nikos.context().setOffline(false);
  await nikos.getByRole("link", { name: "Try again" }).click();
  await expect(maria.getByText("Then I'll take it")).toBeVisible();
  await expect(nikos.getByText("Not sent")).toBeHidden();
  await expect(nikos.getByText("Then I'll take it")).toHaveCount(1);
  await nikos.context().close();
});
