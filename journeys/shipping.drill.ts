import type { Page } from "@playwright/test";
import { inDialog, readFirst, type Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";
import type { World } from "./support/world.ts";

const buyer = "maria@zarnel.test";
const seller = "nikos@zarnel.test";

const at = `/order/${known.newOrder}`;

const order =
  (courier: string, ...moves: string[]) =>
  (world: World) =>
    world.control("orders", { buyer, seller, courier, moves: ["order-request/approve", ...moves] });

const last = (name: string) => (page: Page) =>
  page.getByRole("button", { name, exact: true }).last();

const address = {
  Address: "Ερμού 12",
  City: "Πάτρα",
  "Postal code": "26221",
  Phone: "694 123 4500",
};

const office = (page: Page) => page.getByRole("dialog").getByRole("radio").first();

const returned = [
  "parcels/ship",
  "deliver",
  "shipment/reject",
  "refund-request/approve",
  "return-parcels/ship",
];

export const visits: Visit[] = [
  {
    page: "courier's label",
    by: seller,
    at,
    before: order("box-now"),
    steps: [
      { tap: "Send the parcel", see: "How big is the parcel?" },
      {
        tap: (page) => page.getByRole("radio", { name: /^Medium/ }),
        see: "Create shipping label",
      },
      {
        fill: { Name: "Νίκος", "Last name": "Γεωργίου", ...address },
        tap: "Create shipping label",
        see: "Find the nearest BOX NOW locker",
      },
      { tap: "Got it", see: "3. Send the parcel" },
    ],
  },
  {
    page: "courier's instructions",
    by: seller,
    at,
    before: order("geniki-taxydromiki-gr", "parcels/issue-voucher"),
    steps: [{ tap: last("Send the parcel"), see: /Pack the item well\.$/ }],
  },
  {
    page: "parcel sent by hand",
    by: seller,
    at,
    before: order("elta-post"),
    steps: [
      { tap: last("Send the parcel"), see: "Continue" },
      { tap: "Continue", see: "Delivery details" },
      {
        fill: { "Tracking number": "RR123456789GR" },
        tap: "Submit",
        see: "3. The parcel is on its way",
      },
      { tap: "Parcel details", see: "Is the tracking number wrong?" },
      { tap: "Is the tracking number wrong?", see: "Correct it" },
      {
        fill: { "Tracking number": "RR987654321GR" },
        tap: "Correct it",
        see: "3. The parcel is on its way",
      },
    ],
  },
  {
    page: "parcel to be approved",
    by: buyer,
    at,
    before: order("elta-post", "parcels/ship", "deliver"),
    steps: [
      { tap: "Check and approve", see: "I have read and understood the above" },
      { tap: "I have read and understood the above", see: last("Decline") },
      { tap: last("Decline"), see: "Submit" },
      {
        fill: { "Tell the seller why you want to return the item.": "It has a scratch" },
        tap: "Submit",
        see: "Your request has been sent",
      },
    ],
  },
  {
    page: "refund request",
    by: seller,
    at,
    before: order("elta-post", "parcels/ship", "deliver", "shipment/reject"),
    steps: [
      { tap: "Answer the request", see: last("Accept") },
      { tap: last("Accept"), see: "1. Delivery details" },
      {
        fill: { "First name": "Νίκος", "Last name": "Γεωργίου", ...address },
        tap: last("Accept"),
        see: "You accepted the request",
      },
      { tap: "OK", see: "See the request" },
      { tap: "See the request", see: "OK" },
    ],
  },
  {
    page: "return to be sent",
    by: buyer,
    at,
    before: order(
      "elta-post",
      "parcels/ship",
      "deliver",
      "shipment/reject",
      "refund-request/approve",
    ),
    steps: [
      { tap: "Send the item back", see: (page) => page.getByRole("combobox") },
      { tap: (page) => page.getByRole("combobox"), see: "ELTA" },
      { tap: "ELTA", see: "Continue" },
      {
        fill: { "Tracking number": "RR123456789GR" },
        tap: "Continue",
        see: /The return is on its way/,
      },
    ],
  },
  {
    page: "refund request to decline",
    by: seller,
    at,
    before: order("elta-post", "parcels/ship", "deliver", "shipment/reject"),
    steps: [
      { tap: "Answer the request", see: "See translation" },
      { tap: "See translation", see: "Show original" },
      { tap: last("Decline"), see: "Reason" },
      {
        fill: { Reason: "It had none when I sent it" },
        tap: last("Decline"),
        see: "You declined the request",
      },
    ],
  },
  {
    page: "return on its way",
    by: seller,
    at,
    before: order("elta-post", ...returned),
    steps: [
      { tap: "I have received it", see: readFirst },
      { tap: readFirst, see: "Confirm" },
      { tap: "Confirm", see: "Check the return" },
      { tap: "Check the return", see: readFirst },
      { tap: readFirst, see: inDialog("Approve") },
      { tap: inDialog("Approve"), see: /^You approved the return/ },
    ],
  },
  {
    page: "return with a problem",
    by: seller,
    at,
    before: order("elta-post", ...returned, "deliver"),
    steps: [
      { tap: "Check the return", see: readFirst },
      { tap: readFirst, see: last("Decline") },
      { tap: last("Decline"), see: "Submit" },
      {
        fill: {
          "Tell us what is wrong with the returned item. Our team will read it and decide.":
            "It has a scratch",
        },
        tap: "Submit",
        see: /problem with the return/,
      },
    ],
  },
  {
    page: "parcel that is not sent",
    by: seller,
    at,
    before: order("elta-post"),
    steps: [
      { tap: "Decline order", see: "Cancel order" },
      { tap: "Cancel order", see: "3. The order was cancelled" },
    ],
  },
  {
    page: "label that is not used",
    by: seller,
    at,
    before: order("box-now", "parcels/issue-voucher"),
    steps: [
      { tap: "Decline order", see: "No" },
      {
        tap: (page) => page.getByRole("dialog").getByRole("button").last(),
        see: "3. The order was cancelled",
      },
    ],
  },
  {
    page: "courier's office",
    by: seller,
    at,
    before: order("geniki-taxydromiki-gr"),
    steps: [
      { tap: "Send the parcel", see: "Choose an office" },
      { tap: "Choose an office", see: office },
      { tap: office, see: "Select" },
      { tap: "Select", see: "Change office" },
    ],
  },
];
