import type { Page } from "@playwright/test";
import { holdBack } from "./support/hold_back.ts";
import { expect } from "./support/journey.ts";
import { pressBack } from "./support/press_back.ts";
import { confirm, readFirst, sees, tap, test } from "./support/purchase.ts";

/** An order that Nikos has accepted. */
const accepted = (courier: string, ...moves: string[]) => ({
  courier,
  moves: ["order-request/approve", ...moves],
});

const field = (person: Page, name: string) => person.getByRole("textbox", { name, exact: true });

const fillIn = async (person: Page, texts: Record<string, string>) => {
  for (const [name, text] of Object.entries(texts)) await field(person, name).fill(text);
};
const address = {
  Address: "Ερμού 12",
  City: "Πάτρα",
  "Postal code": "262 21",
  Phone: "694 123 4500",
};

test("a seller gets the courier's label and learns what to do with it", async ({
  maria,
  nikos,
  order,
}) => {
  const id = await order(accepted("box-now"));
  await tap(nikos, "Send the parcel");
  await fillIn(nikos, { Name: "", "Last name": "Γεωργίου", ...address, Phone: "96 123456" });
  await tap(nikos, "Create shipping label");
  await expect(nikos.getByText("Name is required")).toBeVisible();
  await expect(nikos.getByText("Parcel size is required")).toBeVisible();
  const wrongPhone = nikos.getByText(/valid phone number/i);
  await expect(wrongPhone).toBeVisible();
  await nikos.getByRole("button", { name: "Country: Greece" }).click();
  await nikos.getByRole("radio", { name: /Cyprus/ }).click();
  await expect(wrongPhone).toBeHidden();
  await field(nikos, "Name").fill("Νίκος");
  const medium = nikos.getByRole("radio", { name: /^Medium/ });
  const card = medium.locator("..");
  const { width = 0, height = 0 } = (await card.boundingBox()) ?? {};
  await card.click({ position: { x: width - 5, y: height - 5 } }); // It is chosen as far as the corner.
  await expect(medium).toBeChecked();
  const letThrough = await holdBack(nikos, "**/parcels/issue-voucher");
  await tap(nikos, "Create shipping label");
  await pressBack(nikos);
  letThrough();
  await expect(nikos.getByText(/^Tracking number: ZV/)).toBeVisible();
  await expect(nikos.getByText(/17 × 45 × 60 cm/)).toBeVisible();
  await tap(nikos, "Got it");
  await sees(nikos, "3. Send the parcel");
  await sees(maria, "3. Waiting for the parcel to be sent");

  await nikos.goto(`/integrated_shipment_route/${id}`);
  await expect(nikos.getByText(/^Tracking number: ZV/)).toBeVisible();
});

test("a seller sends a parcel by himself, and mistypes its number", async ({
  maria,
  nikos,
  order,
}) => {
  await order(accepted("elta-post"));
  await tap(nikos, "Send the parcel");
  await tap(nikos, "Continue");
  await expect(nikos.getByRole("button", { name: "Submit" })).toBeDisabled();
  await field(nikos, "Tracking number").fill("  ");
  await tap(nikos, "Submit");
  await expect(nikos.getByText("This is not a tracking number")).toBeVisible();
  await field(nikos, "Tracking number").fill("RR123456789GR");
  await tap(nikos, "Submit");
  await sees(maria, "3. The parcel is on its way");

  await tap(nikos, "Parcel details");
  await nikos.getByRole("link", { name: "Is the tracking number wrong?" }).click();
  await expect(nikos.getByText("You entered the number RR123456789GR.")).toBeVisible();
  await field(nikos, "Tracking number").fill("RR987654321GR");
  await tap(nikos, "Correct it");
  await expect(nikos.getByText("The tracking number has been corrected.")).toBeVisible();
  await maria.reload();
  await tap(maria, "Parcel details");
  await expect(maria.getByText("RR987654321GR")).toBeVisible();
});

test("who is about to send a parcel by hand is led back when the order was cancelled meanwhile", async ({
  nikos,
  order,
  world,
}) => {
  await order(accepted("elta-post"));
  await tap(nikos, "Send the parcel");
  await tap(nikos, "Continue");
  await field(nikos, "Tracking number").fill("RR123456789GR");
  await world.control("clock", { days: 6 });
  await expect(field(nikos, "Tracking number")).toBeHidden();
  await sees(nikos, "The parcel was not sent");
});

test("the instructions for a parcel are put away once its order is over, on each device", async ({
  nikos,
  order,
  phoneOf,
  world,
}) => {
  const id = await order(accepted("box-now", "parcels/issue-voucher"));
  await tap(nikos, "Send the parcel");
  const other = await phoneOf("nikos@zarnel.test");
  await other.goto(`/integrated_shipment_route/${id}`);
  const instructions = [nikos, other].map((page) => page.getByText(/^Tracking number: ZV/));
  for (const each of instructions) await expect(each).toBeVisible();
  await world.control("clock", { days: 6 });
  for (const each of instructions) await expect(each).toBeHidden();
  await sees(nikos, "The parcel was not sent");
  await expect(other).toHaveURL("/");
});

test("a seller who can't send a parcel is told that it is off, even after the order shows it", async ({
  nikos,
  order,
}) => {
  await order(accepted("elta-post"));
  await nikos.route("**/shipment-request/reject", async (route) => {
    const response = await route.fetch();
    await sees(nikos, "The order was cancelled");
    await route.fulfill({ response });
  });
  await tap(nikos, "Decline order");
  await confirm(nikos, "Cancel order");
  await expect(nikos.getByRole("alert")).toContainText("The order was cancelled");
});

/** Maria has the parcel and doesn't like what is in it. */
async function askForRefund(maria: Page, reason: string) {
  await tap(maria, "Check and approve");
  await expect(maria.getByRole("button", { name: "Decline" })).toBeDisabled();
  await readFirst(maria);
  await confirm(maria, "Decline");
  await field(maria, "Tell the seller why you want to return the item.").fill(reason);
}

test("a buyer sends a thing back, and the seller approves the return", async ({
  maria,
  nikos,
  order,
}) => {
  await order(accepted("elta-post", "parcels/ship", "deliver"));
  await askForRefund(maria, "It has a scratch");
  await confirm(maria, "Submit");
  await expect(maria.getByText("Your request has been sent")).toBeVisible();
  await confirm(maria, "OK");

  await tap(nikos, "Answer the request");
  await expect(nikos.getByText("It has a scratch")).toBeVisible();
  await tap(nikos, "Accept");
  await fillIn(nikos, { "First name": "Ν", "Last name": "Γεωργίου", ...address });
  await tap(nikos, "Accept");
  await expect(nikos.getByText("First name needs at least 2 characters")).toBeVisible();
  await field(nikos, "First name").fill("Νίκος");
  const letThrough = await holdBack(nikos, "**/refund-request/approve");
  await tap(nikos, "Accept");
  await pressBack(nikos);
  letThrough();
  await expect(nikos.getByRole("heading", { name: "You accepted the request" })).toBeVisible();
  await confirm(nikos, "OK");

  await tap(maria, "Send the item back");
  await expect(maria.getByText(/^Ερμού 12, 26221, Πάτρα/)).toBeVisible();
  await field(maria, "Tracking number").fill("RR123456789GR");
  await expect(maria.getByRole("button", { name: "Continue" })).toBeDisabled();
  await maria.getByRole("combobox", { name: "Courier" }).click();
  await maria.getByRole("option", { name: "ELTA" }).click();
  await tap(maria, "Continue");
  await sees(nikos, "The return is on its way");

  await tap(nikos, "I have received it");
  await readFirst(nikos);
  await confirm(nikos, "Confirm");
  await tap(nikos, "Check the return");
  await readFirst(nikos);
  await confirm(nikos, "Approve");
  await expect(nikos.getByText("You approved the return. The buyer gets a refund.")).toBeVisible();
  await sees(maria, /Refund$/);
});

test("a seller declines a refund, and the staff decides", async ({
  maria,
  nikos,
  order,
  world,
}) => {
  const id = await order(accepted("elta-post", "parcels/ship", "deliver", "shipment/reject"));
  await tap(nikos, "Answer the request");
  await tap(nikos, "Decline");
  await tap(nikos, "Decline");
  await expect(nikos.getByText("Reason is required")).toBeVisible();
  await field(nikos, "Reason").fill("It had none when I sent it");
  await tap(nikos, "Decline");
  await expect(nikos.getByRole("heading", { name: "You declined the request" })).toBeVisible();
  await confirm(nikos, "OK");
  await sees(maria, "The refund request was declined");
  await tap(maria, "See the request");
  await expect(maria.getByRole("dialog").getByText("Έχει μια γρατζουνιά")).toBeVisible();
  await confirm(maria, "OK");
  await world.control("order", { id, move: "decide-for-buyer" });
  await sees(maria, /Refund$/);
});

test("a seller finds a fault in what came back, and the staff decides", async ({
  both,
  maria,
  nikos,
  order,
  world,
}) => {
  const back = ["refund-request/approve", "return-parcels/ship", "deliver"];
  const id = await order(
    accepted("elta-post", "parcels/ship", "deliver", "shipment/reject", ...back),
  );
  await tap(nikos, "Check the return");
  await readFirst(nikos);
  await confirm(nikos, "Decline");
  await expect(nikos.getByRole("button", { name: "Submit" })).toBeDisabled();
  const reason = nikos.getByRole("dialog").getByRole("textbox");
  await reason.fill("  ");
  await confirm(nikos, "Submit");
  await expect(nikos.getByText("This field is required")).toBeVisible();
  await reason.fill("It came back broken");
  await confirm(nikos, "Submit");
  await expect(nikos.getByText(/^Our team will look into it and decide/)).toBeVisible();
  await expect(nikos.getByText("This field is required")).toBeHidden();
  await confirm(nikos, "OK");
  await sees(maria, "7. There is a problem with the return");
  await world.control("order", { id, move: "decide-for-seller" });
  await both((person) => sees(person, "The problem has been settled"));
});

test("what a buyer has typed stays when time runs out meanwhile", async ({
  maria,
  nikos,
  order,
  world,
}) => {
  await order(accepted("elta-post", "parcels/ship", "deliver"));
  await askForRefund(maria, "It has a scratch");
  await world.control("clock", { days: 3 });
  await sees(nikos, "Order completion");
  await confirm(maria, "Submit");
  await expect(maria.getByText("The order has moved on in the meantime")).toBeVisible();
  await expect(maria.getByRole("dialog").getByRole("textbox")).toHaveValue("It has a scratch");
});
