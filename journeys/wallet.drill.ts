import type { Page } from "@playwright/test";
import type { Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";
import type { World } from "./support/world.ts";

const by = "maria@zarnel.test";
const nikos = "nikos@zarnel.test";

const needsDocuments = (world: World) =>
  world.control("payment-profile", { email: nikos, change: { kycStatus: "none" } });

/** The next page has a button of the same name. */
const invitation = (page: Page) =>
  page.getByText("Help a dog in need").locator("..").getByRole("button", { name: "Donate" });

/** The button beside the item, and the one in the dialog that it opens. */
const deletes = /^Delete(: .+)?$/;

export const visits: Visit[] = [
  {
    page: "wallet",
    by,
    at: "/payments_overview",
    steps: [
      { see: ["€ 50,00", "€ 80,00"] },
      { tap: "Details", see: "To the bank account" },
      { tap: "Close", see: "€ 80,00" },
      { tap: "Top-ups", see: "€ 40,00" },
      { tap: "Donations", see: "€ 3,00" },
    ],
  },
  {
    page: "transactions",
    by,
    at: "/payments_overview?tabIndex=1",
    steps: [
      { see: "Bought" },
      { tap: (page) => page.getByRole("tab", { name: /^Orders/ }), see: "Bought" },
    ],
  },
  {
    page: "reviews to write",
    by,
    at: "/payments_overview?tabIndex=2",
    steps: [{ see: "Write a review" }],
  },
  {
    page: "billing details",
    by: nikos,
    at: "/payments_overview?tabIndex=3",
    before: needsDocuments,
    steps: [
      {
        fill: { "First name": "Nikolaos" },
        tap: "Save",
        see: "Your details have been saved.",
      },
      { tap: "Add tax details", see: "Tax number" },
      {
        fill: { "Tax number": "123456789", "Home address": "Ermou 12" },
        tap: "I confirm that these details are true",
        see: "Tax number",
      },
      {
        tap: (page) => page.getByRole("dialog").getByRole("button", { name: "Save" }),
        see: "Change tax details",
      },
    ],
  },
  {
    page: "saved cards",
    by,
    at: "/payments_overview?tabIndex=4",
    steps: [
      { tap: deletes, see: "Delete this card?" },
      {
        tap: deletes,
        see: "You have no saved cards. You can save one when you pay.",
      },
    ],
  },
  {
    page: "bank accounts",
    by,
    at: "/payments_overview?tabIndex=5",
    steps: [
      { tap: deletes, see: "Delete this bank account?" },
      {
        tap: deletes,
        see: /^You haven't added a bank account/,
      },
    ],
  },
  {
    page: "top-up",
    by,
    at: "/payments_overview",
    steps: [
      { tap: "Top-up", see: "Get the transfer details" },
      { fill: { Amount: "25" }, tap: "Get the transfer details", see: "Payment reference" },
      { tap: "Got it", see: "Transfer details" },
      { tap: "Transfer details", see: "Payment reference" },
    ],
  },
  {
    page: "donation",
    by,
    at: "/payments_overview",
    steps: [
      { tap: "Donations", see: "€ 3,00" },
      { tap: invitation, see: "Your donation" },
      { tap: "Edit: Your donation", see: "How much would you like to give?" },
      { fill: { Amount: "2,50" }, tap: "Continue", see: "€ 2,50" },
      {
        tap: (page) => page.getByRole("button", { name: "Donate", exact: true }),
        see: "Thank you!",
        settlesIn: 60_000,
      },
    ],
  },
  {
    page: "withdrawal",
    by,
    at: "/payments_overview",
    steps: [
      { tap: "Withdraw", see: "You receive*" },
      { tap: "Edit: Amount", see: "How much do you want to withdraw?" },
      { fill: { Amount: "20" }, tap: "Continue", see: "You withdraw € 20,00 without any fees." },
      { tap: "Edit: Bank account", see: "Add another account" },
      { tap: /^BIC: /, see: "You receive*" },
      { tap: "Withdrawal", see: "Withdrawal started", settlesIn: 60_000 },
      { tap: "OK", see: "€ 30,00" },
    ],
  },
  {
    page: "new bank account",
    by,
    at: "/withdraw",
    mayClose: true,
    steps: [
      { tap: "Edit: Bank account", see: "Add another account" },
      { tap: "Add another account", see: "IBAN" },
      { tap: /^Country: /, see: "Search" },
      { fill: { Search: "Cyprus" }, tap: "Cyprus", see: "Country: Cyprus" },
      {
        fill: { IBAN: "CY17 0020 0128 0000 0012 0052 7600" },
        tap: "Add account",
        see: "Enter the 6-digit code",
      },
      {
        fill: { "Enter the 6-digit code": "123456" },
        tap: "Confirm",
        see: "IBAN: CY17002001280000001200527600",
      },
    ],
  },
  {
    page: "identity documents",
    by: nikos,
    at: "/payments_overview",
    before: needsDocuments,
    steps: [
      { tap: "Withdraw", see: "Verify your identity" },
      { tap: "Continue", see: "Choose a document" },
      { tap: "Passport / Driving licence", see: "The page with your photo and personal details" },
      { tap: /^Front, /, see: "Photo gallery" },
      { tap: "Photo gallery", see: "Submit" },
      { tap: "Submit", see: "Thank you! We will check your documents and let you know." },
    ],
  },
  {
    page: "details of a top-up",
    by,
    at: `/deposit_details_route/${known.newTopUp}`,
    steps: [{ see: "Payment reference" }],
  },
];
