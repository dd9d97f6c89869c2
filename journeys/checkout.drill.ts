import type { Page } from "@playwright/test";
import { elsewhere, type Step, type Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";
import type { World } from "./support/world.ts";

const by = "maria@zarnel.test";

/** A card pays all of it, which asks for no code. */
const emptyWallet = (world: World) => world.control("wallet", { email: by, balance: 0 });

const owe = (details: object) => async (world: World) => {
  await emptyWallet(world);
  const people = { buyer: by, seller: "nikos@zarnel.test", courier: "elta-post" };
  await world.control("orders", { ...people, ...details });
};

const radio = (name: RegExp) => (page: Page) => page.getByRole("radio", { name }).first();
const town = (page: Page) =>
  page.getByRole("dialog").getByRole("button", { name: /Sofia/ }).first();
const office = (page: Page) => page.getByRole("dialog").getByRole("radio").first();
const pay = (page: Page) => page.getByRole("button", { name: /^Pay €/ });

/** From then on the order has its payment; what became of that isn't up to these pages. */
const howItEnds = /^(Your payment is being processed…|The payment was successful!|See the order)$/;

/** The card is a new one, since those that are saved may not be there. */
const payWithCard = (number = "4111  1111  1111  1111"): Step[] => [
  { tap: radio(/New card/), see: "Card number" },
  { fill: { "Card number": number, CVV: "123", "Expiry date": "12/39" }, tap: pay, see: howItEnds },
];

/** The button stands on the bank's page. */
const confirm = elsewhere("Confirm the payment");

export const visits: Visit[] = [
  {
    page: "checkout",
    by,
    at: `/buy_it_now/${known.kite}`,
    before: emptyWallet,
    steps: [
      { see: "How buying via Zarnel works" },
      {
        tap: "Choose a locker",
        see: radio(/Market Square/),
        // Nobody knows where those live whose session has ended.
        mend: [
          { fill: { "Your address": "Athens" }, see: "Pagrati, Athens" },
          { tap: "Pagrati, Athens", see: radio(/Market Square/) },
        ],
      },
      { tap: radio(/Market Square/), see: "Show map" },
      { tap: "Select", see: "Change locker" },
      ...payWithCard(),
      { tap: /^(OK|See the order)$/, see: /^2\. / },
    ],
  },
  {
    page: "checkout with an office",
    by,
    country: "bulgaria",
    at: `/buy_it_now/${known.kiteInBulgaria}`,
    before: emptyWallet,
    steps: [
      { tap: radio(/Speedy/), see: "Choose a Speedy office" },
      { tap: "Choose a Speedy office", see: "Your address" },
      { fill: { "Your address": "Sofia" }, see: town },
      { tap: town, see: office },
      { tap: office, see: "Select" },
      { tap: "Select", see: "Change office" },
    ],
  },
  {
    page: "bank's page",
    by,
    at: `/buy_it_now/${known.kite}`,
    before: emptyWallet,
    steps: [
      {
        tap: radio(/^ELTA/),
        see: (page) => page.getByRole("radio", { name: /^ELTA/, checked: true }),
      },
      ...payWithCard("4000 0000 0000 1000"),
      {
        see: confirm,
        mend: [
          { tap: "See the order", see: "Complete payment" },
          { tap: "Complete payment", see: confirm },
        ],
      },
      { tap: confirm, see: "The payment was successful!" },
      { tap: "OK", see: /^2\. / },
    ],
  },
  {
    page: "checkout of a visitor",
    at: `/buy_it_now_unauthenticated/${known.kite}`,
    steps: [{ see: ["Log in to buy this item", "€ 13,70"] }],
  },
  {
    page: "payment that a seller asked for",
    by,
    at: `/order/${known.newOrder}`,
    before: owe({ isAskedFor: true }),
    steps: [
      { tap: "Pay", see: "Delivery address" },
      { tap: "Continue", see: pay },
      ...payWithCard(),
    ],
  },
  {
    page: "payment after a refusal",
    by,
    at: `/retry_payment/${known.newOrder}`,
    before: owe({ isAskedFor: true, moves: ["refuse"] }),
    steps: [{ see: "Deliver to" }, ...payWithCard()],
  },
  {
    page: "request for a payment",
    by,
    at: `/conversation/${known.conversation}`,
    steps: [
      { tap: "Request payment", see: "How will you deliver the item?" },
      { fill: { "Agreed price": "35" }, tap: radio(/In person/), see: /^You meet the buyer/ },
      {
        tap: "Send payment request",
        // Where the first answer was lost, the second try leads to the order that there is.
        see: /^(Write a message|(\d\. )?Waiting for payment)/,
      },
    ],
  },
];
