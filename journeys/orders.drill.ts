import { inDialog, newTab, readFirst, ticked, type Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";
import type { World } from "./support/world.ts";

const buyer = "maria@zarnel.test";
const seller = "nikos@zarnel.test";

const at = `/order/${known.newOrder}`;
const deal = (details: object) => (world: World) =>
  world.control("orders", { buyer, seller, ...details });

export const visits: Visit[] = [
  {
    page: "order that is to be paid",
    by: buyer,
    at: `/order/${known.orderToPay}`,
    steps: [
      { see: ["Νίκος Γεωργίου", "1. Pay"] },
      { tap: "Cancel order", see: "Cancel the order?" },
      { tap: inDialog("Cancel order"), see: "1. The order was cancelled" },
    ],
  },
  {
    page: "order that is to be accepted",
    by: seller,
    at: `/order/${known.orderToAccept}`,
    steps: [
      { tap: "Decline order", see: "Why are you declining the order?" },
      { tap: "The item has already been sold", see: "Submit" },
      { tap: "Submit", see: "2. You declined the order" },
    ],
  },
  {
    page: "order on its way",
    by: buyer,
    at,
    before: deal({ courier: "elta-post", moves: ["order-request/approve", "parcels/ship"] }),
    steps: [
      { tap: "I have received it", see: "Do you have the parcel?" },
      { tap: "I have read and understood the above", see: "Confirm" },
      { tap: "Confirm", see: "4. Check your purchase" },
    ],
  },
  {
    page: "order with a meeting",
    by: buyer,
    at,
    before: deal({ moves: ["order-request/approve"] }),
    steps: [
      { tap: "Cancel order", see: "Yes" },
      // Whoever has to try again is asked again.
      { tap: /^(Cancel order|Yes)$/, see: "4. Safety period" },
      { tap: "Report a problem", see: "Tell us what went wrong" },
      {
        fill: { "Tell us what went wrong": "It was another one" },
        tap: "Submit",
        see: "We got your report",
      },
    ],
  },
  {
    page: "order with a refund request",
    by: buyer,
    at,
    before: deal({
      courier: "elta-post",
      moves: ["order-request/approve", "parcels/ship", "deliver", "shipment/reject"],
    }),
    steps: [{ tap: "See the request", see: /γρατζουνιά/ }],
  },
  {
    page: "order that is complete",
    by: seller,
    at: `/order/${known.finishedOrder}`,
    steps: [{ see: "4. Order completion" }, { tap: "Parcel details", see: "Track the parcel" }],
  },
  {
    page: "order to accept",
    by: seller,
    at,
    before: deal({ courier: "elta-post" }),
    steps: [
      { tap: "Accept order", see: inDialog("Accept order") },
      { tap: inDialog("Accept order"), see: "3. Send the parcel" },
      { tap: "Messages", see: "Write a message…" },
    ],
  },
  {
    page: "payment request to cancel",
    by: seller,
    at,
    before: deal({ isAskedFor: true }),
    steps: [
      { tap: "Cancel order", see: "Cancel the order?" },
      { tap: inDialog("Cancel order"), see: "1. You cancelled the order" },
    ],
  },
  {
    page: "meeting ahead",
    by: seller,
    at,
    before: deal({ moves: ["order-request/approve"] }),
    steps: [
      { tap: "We have met", see: "Start the meeting" },
      { tap: "Start the meeting", see: "Don't leave before the buyer has answered in the app." },
    ],
  },
  {
    page: "meeting that takes longer",
    by: seller,
    at,
    before: async (world) => {
      await deal({ moves: ["order-request/approve", "meeting/start"] })(world);
      await world.control("clock", { minutes: 20 });
    },
    steps: [
      { tap: "Give more time", see: inDialog("Give more time") },
      { tap: inDialog("Give more time"), see: (page) => page.getByRole("timer") },
    ],
  },
  {
    page: "meeting to cancel",
    by: seller,
    at,
    before: deal({ moves: ["order-request/approve"] }),
    steps: [
      { tap: "Cancel order", see: inDialog("Cancel order") },
      { tap: inDialog("Cancel order"), see: "4. Safety period" },
    ],
  },
  {
    page: "meeting with an approved item",
    by: buyer,
    at,
    before: deal({ moves: ["order-request/approve", "meeting/start"] }),
    steps: [
      { tap: "Check the item", see: readFirst },
      { tap: readFirst, see: ticked("I have read and understood the above") },
      { tap: inDialog("Approve"), see: "Enjoy your purchase!" },
    ],
  },
  {
    page: "meeting with a declined item",
    by: buyer,
    at,
    before: deal({ moves: ["order-request/approve", "meeting/start"] }),
    steps: [
      { tap: "Check the item", see: readFirst },
      { tap: readFirst, see: ticked("I have read and understood the above") },
      { tap: inDialog("Decline"), see: "You did not approve the item" },
    ],
  },
  {
    page: "receipt",
    by: buyer,
    at,
    before: async (world) => {
      // The app has this configuration while it doesn't know the real one.
      await world.control("configuration", { escrow_receipt_seller: false });
      const moves = ["order-request/approve", "parcels/ship", "deliver", "shipment/approve"];
      await deal({ courier: "elta-post", moves })(world);
    },
    steps: [{ tap: "Receipt", see: newTab }],
  },
  {
    page: "papers of an order",
    by: buyer,
    at,
    before: deal({
      courier: "elta-post",
      moves: ["order-request/approve", "shipment-request/reject"],
    }),
    steps: [{ tap: "Proof of refund", see: newTab }],
  },
];
