import { holdBack } from "./support/hold_back.ts";
import { expect } from "./support/journey.ts";
import { enlargeTexts } from "./support/phone.ts";
import { confirm, readFirst, sees, tap, test } from "./support/purchase.ts";
import { pullDown } from "./support/scroll.ts";

test("the page opens at the step that the order has come to", async ({ nikos, order }) => {
  await nikos.setViewportSize({ width: 412, height: 600 });
  await order({ courier: "elta-post" });
  const bar = nikos.getByRole("button", { name: "Messages", exact: true });
  const isBelowBar = async () => {
    const [above, below] = await Promise.all([
      bar.boundingBox(),
      nikos.getByRole("heading", { name: "2. Accept order" }).boundingBox(),
    ]);
    const gap = (below?.y ?? 0) - (above ? above.y + above.height : 0);
    return gap > 0 && gap < 100;
  };
  await expect.poll(isBelowBar).toBe(true);
});

test("an order that was opened from the list keeps its place when it is loaded anew", async ({
  nikos,
  order,
}) => {
  await nikos.setViewportSize({ width: 412, height: 600 });
  const id = await order({ courier: "elta-post" });
  await nikos.goto("/payments_overview");
  await nikos.getByRole("tab", { name: "Orders" }).click();
  await nikos.getByRole("link", { name: /€/ }).first().click();
  const step = nikos.getByRole("heading", { name: "2. Accept order" });
  const place = async () => (await step.boundingBox())?.y;
  await expect.poll(place).toBeLessThan(300);
  let before: number | undefined;
  const rests = async () => {
    const last = before;
    await step.click({ trial: true }); // A busy page stands still between two frames.
    before = await place();
    return before === last;
  };
  await expect.poll(rests).toBe(true);
  await tap(nikos, "Messages");
  await expect(nikos).toHaveURL(/conversation/);
  const reloaded = nikos.waitForResponse(new RegExp(`orders/${id}$`));
  await nikos.goBack();
  await reloaded;
  await expect.poll(place).toBe(before);
});

test("they meet, the item is approved, and the money follows when nobody reports a problem", async ({
  both,
  maria,
  nikos,
  order,
  world,
}) => {
  await order();
  await sees(maria, "2. Waiting for the seller's answer");
  await tap(nikos, "Accept order");
  await confirm(nikos, "Accept order");

  await sees(maria, "3. Arrange the meeting");
  // The keyboard goes on in the timeline, whose button is gone.
  await expect(nikos.locator(":focus")).toContainText("3. Arrange the meeting");
  const letThrough = await holdBack(nikos, "**/meeting/start");
  await tap(nikos, "We have met");
  await confirm(nikos, "Start the meeting");
  await expect(nikos.getByRole("button", { name: "Cancel order" })).toBeDisabled();
  letThrough();

  await tap(maria, "Check the item");
  await expect(maria.getByRole("button", { name: "Approve", exact: true })).toBeDisabled();
  await readFirst(maria);
  await confirm(maria, "Approve");
  await expect(maria.getByText("Enjoy your purchase!")).toBeVisible();
  await confirm(maria, "OK");
  await both((person) => sees(person, "4. Safety period"));

  await world.control("clock", { days: 3 });
  await both((person) => sees(person, "5. Order completion"));
  await expect(nikos.getByText(/^The money is in your Zarnel Wallet/)).toBeVisible();
});

test("the box that has to be ticked is in sight however large the texts are", async ({
  maria,
  order,
}) => {
  await maria.setViewportSize({ width: 360, height: 640 });
  await order({ moves: ["order-request/approve", "meeting/start"] });
  await enlargeTexts(maria);
  await tap(maria, "Check the item");
  await expect(maria.getByRole("checkbox")).toBeInViewport({ ratio: 1 });
});

test("whoever needs longer to look at the item gets more time", async ({
  both,
  maria,
  nikos,
  order,
  world,
}) => {
  await order({ moves: ["order-request/approve", "meeting/start"] });
  await world.control("clock", { minutes: 20 });
  await both((person) => person.reload());
  await expect(maria.getByText(/^Time is up/)).toBeVisible();
  await expect(maria.getByRole("button", { name: "Check the item" })).toBeHidden();

  await tap(nikos, "Give more time");
  await confirm(nikos, "Give more time");
  await expect(nikos.getByRole("timer")).toBeVisible();
  await pullDown(maria);
  await expect(maria.getByRole("button", { name: "Check the item" })).toBeVisible();
});

test("a parcel is sent, received and approved", async ({ both, maria, nikos, order, world }) => {
  const id = await order({ courier: "elta-post" });
  const letThrough = await holdBack(nikos, "**/order-request/approve");
  await tap(nikos, "Accept order");
  await confirm(nikos, "Accept order");
  await expect(nikos.getByRole("dialog")).toHaveCount(0);
  letThrough();
  await expect(nikos.locator(":focus")).toContainText("3. Send the parcel");
  await both((person) => sees(person, "3."));
  await world.control("order", { id, move: "parcels/ship" });

  await tap(maria, "I have received it");
  await readFirst(maria);
  await confirm(maria, "Confirm");
  await sees(maria, "4. Check your purchase");
  await sees(nikos, "4. Waiting for approval");
  await tap(maria, "Check and approve");
  await readFirst(maria);
  await confirm(maria, "Approve");
  await both((person) => sees(person, "5. Order completion"));
});

test("the seller declines, or forgets to answer", async ({ both, maria, nikos, order, world }) => {
  await order({ courier: "elta-post" });
  await nikos.setViewportSize({ width: 360, height: 560 });
  await tap(nikos, "Decline order");
  await tap(nikos, "Submit");
  await expect(nikos.getByText("Choose a reason")).toBeInViewport();
  await nikos.getByRole("radio", { name: "Other", exact: true }).click();
  await tap(nikos, "Submit");
  await expect(nikos.getByRole("textbox")).toBeFocused();
  await expect(nikos.getByText("Tell us the reason")).toBeInViewport();
  await nikos.getByRole("textbox").fill("It fell into the sea");
  const letThrough = await holdBack(nikos, "**/order-request/reject");
  await tap(nikos, "Submit");
  await expect(nikos.getByRole("button", { name: "Cancel" })).toBeDisabled();
  letThrough();
  await both((person) => sees(person, "3. Refund"));
  await expect(maria.getByText(/could not accept your order/)).toBeVisible();

  await order();
  await sees(maria, "2. Waiting for the seller's answer");
  await world.control("clock", { days: 3 });
  await sees(maria, "2. The order was not accepted in time");
  await sees(nikos, "2. The order expired");
});

test("what is typed about a problem stays when the order moves on meanwhile", async ({
  maria,
  nikos,
  order,
  world,
}) => {
  await order({ moves: ["order-request/approve", "meeting/start"] });
  await tap(maria, "Check the item");
  await readFirst(maria);
  await confirm(maria, "Decline");
  await confirm(maria, "OK");
  await tap(maria, "Report a problem");
  await expect(maria.getByRole("button", { name: "Submit" })).toBeDisabled();
  const text = maria.getByRole("textbox", { name: "Tell us what went wrong" });
  await text.fill("It was another one");
  await world.control("clock", { days: 3 });
  await expect(nikos.getByText(/^All the money was returned/)).toBeVisible();
  await expect(text).toHaveValue("It was another one");
  await tap(maria, "Submit");
  await expect(maria.getByText("The order has moved on in the meantime")).toBeVisible();
});

test("both read again why the money is asked for, each in his own language", async ({
  both,
  maria,
  nikos,
  order,
  world,
}) => {
  const moves = ["order-request/approve", "parcels/ship", "deliver", "shipment/reject"];
  const id = await order({ courier: "elta-post", moves: [...moves, "refund-request/reject"] });
  const answered = maria.getByText("declined your request.", { exact: true });
  await both((person) => tap(person, "See the request"));
  await expect(maria.getByText(/γρατζουνιά/)).toBeVisible();
  await expect(answered).toBeVisible();
  await tap(nikos, "See translation");
  await expect(nikos.getByText("It has a scratch that the photos don't show.")).toBeVisible();
  const undecided = maria.getByText("Our team is looking into it.");
  await expect(undecided).toBeVisible();
  await confirm(maria, "OK");
  await world.control("order", { id, move: "decide-for-buyer" });
  await sees(maria, /Refund$/);
  await tap(maria, "See the request");
  await expect(answered).toBeVisible();
  await expect(undecided).toBeHidden();

  await order({ courier: "elta-post", moves });
  await sees(maria, "5. Refund request");
  await world.control("clock", { days: 5 });
  await sees(maria, "The refund request was not answered");
  await tap(maria, "See the request");
  await expect(maria.getByText(/γρατζουνιά/)).toBeVisible();
  await expect(answered).toBeHidden(); // Nobody answered.
});

test("the conversation knows what was done on the order's page", async ({ maria, order }) => {
  await order({ isAskedFor: true });
  await tap(maria, "Messages");
  const pay = maria.getByRole("button", { name: "Pay", exact: true });
  await expect(pay).toHaveCount(2); // The order's own button is out of reach by then.
  await pay.first().click();
  await tap(maria, "Cancel order");
  await confirm(maria, "Cancel order");
  await sees(maria, "1. The order was cancelled");
  await tap(maria, "Back");
  await expect(maria.getByRole("button", { name: "Buy now" })).toBeVisible();
  await expect(pay).toHaveCount(0);
  await tap(maria, "Back");
  await sees(maria, "1. The order was cancelled");
});
