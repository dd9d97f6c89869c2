import type { Visit } from "./drill/visit.ts";
import type { World } from "./support/world.ts";

const buyer = "maria@zarnel.test";
const seller = "nikos@zarnel.test";

/** The first new order has this id. */
const at = "/order/4000009";
const deal = (details: object) => (world: World) =>
  world.control("orders", { buyer, seller, ...details });

export const visits: Visit[] = [
  {
    page: "order that is to be paid",
    by: buyer,
    at: "/order/4000000",
    steps: [
      { see: ["Νίκος Γεωργίου", "1. Pay"] },
      { tap: "Decline", see: "Decline the payment request?" },
      { tap: "Decline", see: "1. The payment request was declined" },
    ],
  },
  {
    page: "order that is to be accepted",
    by: seller,
    at: "/order/4000001",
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
    at: "/order/4000008",
    steps: [{ see: "4. Order complete" }, { tap: "Parcel details", see: "Track the parcel" }],
  },
];
