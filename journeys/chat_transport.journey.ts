import { expect, test } from "./support/journey.ts";
import { known } from "./support/known.ts";
import { rememberSession } from "./support/remembered_session.ts";

const address = `/transportation_request_creation/${known.conversation}`;

test("one of two people asks for a transport, and the other sees it without the contact details", async ({
  page: maria,
  phoneOf,
}) => {
  await rememberSession(maria);
  await maria.goto(address);
  const field = (name: string) => maria.getByRole("textbox", { name });
  const submit = maria.getByRole("button", { name: "Submit" });
  await expect(field("Email")).not.toBeEditable();
  await field("Last name").fill("Papadopoulou");
  await field("Length").fill("12a0");
  await field("Width").fill("80");
  await field("Height").fill("0");
  await field("Pick-up postal code").fill("117 41");
  await field("Delivery postal code").fill("54622");
  await expect(submit).toBeDisabled();
  await maria.getByRole("checkbox").click();
  await submit.click();
  const refusal = maria.getByText("This field is required").first();
  await expect(refusal).toBeVisible();
  await field("Height").fill("60");
  await expect(refusal).toBeHidden();
  await submit.click();
  await expect(maria.getByText("Your request has been sent.")).toBeVisible();
  await expect(field("Length")).not.toBeEditable();

  const nikos = await phoneOf("nikos@zarnel.test");
  await nikos.goto(address);
  await expect(nikos.getByText("has already requested transport for this item.")).toBeVisible();
  await expect(nikos.getByRole("textbox", { name: "Length" })).toHaveValue("120");
  await expect(nikos.getByRole("textbox", { name: "Pick-up" })).toHaveValue("11741");
  await expect(nikos.getByText("Contact details")).toBeHidden();
});
