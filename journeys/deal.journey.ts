import { expect, test } from "./support/journey.ts";
import { hasCard } from "./support/purchase.ts";
import { rememberSession } from "./support/remembered_session.ts";
import { writeBook } from "./support/sell_form.ts";

test("a book is sold, bought, sent, approved, and its money is the seller's", async ({
  page: nikos,
  phoneOf,
  world,
}) => {
  await rememberSession(nikos, "nikos@zarnel.test");
  await nikos.goto("/sell");
  await writeBook(nikos);
  await nikos.getByRole("button", { name: "Publish ad", exact: true }).click();
  await nikos.getByText("Continue without a boost").click();
  await expect(nikos).toHaveURL(/product/);

  const maria = await phoneOf("maria@zarnel.test");
  await maria.goto(nikos.url());
  await maria.getByRole("button", { name: /^Buy now for/ }).click();
  await maria.getByRole("radio", { name: "ELTA" }).click();
  await hasCard(maria);
  await maria.getByRole("button", { name: /^Pay €/ }).click();
  await expect(maria.getByText("The payment was successful!")).toBeVisible();
  await maria.getByRole("button", { name: "OK" }).click();
  await expect(maria).toHaveURL(/order/);
  const id = new URL(maria.url()).pathname.split("/").at(-1);

  await nikos.goto(`/order/${id}`);
  await nikos.getByRole("button", { name: "Accept order" }).click();
  await nikos.getByRole("dialog").getByRole("button", { name: "Accept order" }).click();
  await nikos.getByRole("button", { name: "Send the parcel" }).click();
  await nikos.getByRole("button", { name: "Continue" }).click();
  await nikos.getByRole("textbox", { name: "Tracking number" }).fill("RR123456789GR");
  await nikos.getByRole("button", { name: "Submit" }).click();
  await expect(maria.getByRole("heading", { name: "3. The parcel is on its way" })).toBeVisible();

  await world.control("order", { id, move: "deliver" });
  await maria.getByRole("button", { name: "Check and approve" }).click();
  await maria.getByRole("checkbox", { name: "I have read and understood the above" }).click();
  await maria.getByRole("dialog").getByRole("button", { name: "Approve", exact: true }).click();
  await expect(nikos.getByRole("heading", { name: /Order completion/ })).toBeVisible();
  // He is paid the price and the postage, which he laid out at the counter.
  await nikos.goto("/payments_overview");
  await expect(nikos.getByText("€ 1.476,90")).toBeVisible();
});
