import type { Page } from "@playwright/test";
import { holdBack } from "./support/hold_back.ts";
import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { rememberSession } from "./support/remembered_session.ts";

const sending = (person: Page) => person.getByRole("button", { name: "Write a review" });
const stars = (count: number) => ({ name: `${count} out of 5 stars` });

test("buyer and seller say how it went, and then read what the other says", async ({
  page: maria,
  phoneOf,
}) => {
  await rememberSession(maria);
  const offerPoints = await holdBack(maria, /reviews\/create/);
  await maria.goto(`/order/${known.finishedOrder}`);
  await sending(maria).click();
  await expect(sending(maria)).toBeDisabled();
  await maria.getByRole("radio", stars(4)).click();
  const praise = maria.getByRole("button", { name: /^What did you like/ });
  await expect(praise).toBeHidden();
  offerPoints();
  await praise.click();
  for (const name of ["Friendly", "On time"]) await maria.getByRole("checkbox", { name }).click();
  await expect(maria.getByText(/2\/5$/)).toBeVisible();
  await maria.getByRole("button", { name: "Save" }).click();
  await sending(maria).click();
  await expect(maria.getByText("Thank you for your review!")).toBeVisible();
  await expect(maria.getByText("You will see it here as soon as it is written.")).toBeVisible();
  await expect(sending(maria)).toBeHidden();

  const nikos = await phoneOf("nikos@zarnel.test");
  await nikos.goto(`/review_request/${known.finishedOrder}`);
  await nikos.getByRole("radio", stars(5)).click();
  await expect(nikos.getByText("On time")).toBeHidden();
  await sending(nikos).click();
  await expect(nikos.getByRole("img", stars(4))).toBeVisible();
  await expect(nikos.getByText("On time")).toBeVisible();

  await maria.getByRole("link", { name: /reviews$/ }).click();
  await expect(maria.getByRole("heading", { name: "36 reviews" })).toBeVisible();
  // It would lead to this page once more.
  await expect(maria.getByRole("link", { name: /reviews$/ })).toHaveCount(0);
  for (const _ of ["reviews", "review"]) {
    await maria.getByRole("button", { name: "Back", exact: true }).click();
  }
  await expect(maria.getByRole("button", { name: "Messages" })).toBeVisible();
  await expect(sending(maria)).toBeHidden();
});
