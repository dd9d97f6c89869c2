import type { Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";

const by = "maria@zarnel.test";

export const visits: Visit[] = [
  {
    page: "new card",
    by,
    at: "/gallery",
    steps: [
      { tap: "Paying", see: "New card" },
      { tap: "New card", see: "Card number" },
      {
        fill: { "Card number": "4111  1111  1111  1111", CVV: "123", "Expiry date": "12/39" },
        tap: "Get something to pay with",
        see: "card with an id",
      },
    ],
  },
  {
    page: "outcome of a payment",
    by,
    at: "/gallery",
    steps: [
      { tap: "Paying", see: "Number of an order" },
      {
        fill: { "Number of an order": known.orderToAccept },
        see: "See what became of its payment",
      },
      {
        // Whoever was told nothing closes the sheet and asks again.
        tap: (page) => page.getByRole("button", { name: /^See (the order|what became)/ }).last(),
        see: "The payment was successful!",
      },
    ],
  },
  {
    page: "payment profile",
    by: "eleni@zarnel.test",
    at: "/gallery",
    steps: [
      { tap: "Paying", see: "A page that pays" },
      { tap: "A page that pays", see: "First name" },
      {
        fill: { "First name": "Eleni", "Last name": "Dimitriou" },
        tap: "Save",
        see: "For Eleni",
      },
    ],
  },
];
