import type { Page } from "@playwright/test";
import { card, type Visit } from "./drill/visit.ts";

const by = "maria@zarnel.test";

/** A button of a dialog, or once that is closed, the one that opens it. */
const orAgain = (name: string, opener: string | RegExp) => (page: Page) =>
  page
    .getByRole("button", { name, exact: true })
    .or(page.getByRole("button", { name: opener }).first())
    .or(page.getByRole("switch", { name: opener }).first())
    .last();

export const visits: Visit[] = [
  {
    page: "favourites",
    by,
    at: "/favorites",
    steps: [
      { see: [card, "80 ads"] },
      { tap: (page) => page.getByRole("switch", { name: "Favourite" }).first(), see: "79 ads" },
      { scroll: true, see: card },
    ],
  },
  {
    page: "immersive browsing",
    by,
    at: "/favorites",
    steps: [
      { see: card },
      { tap: card, see: (page) => page.getByRole("heading", { level: 1 }).first() },
    ],
  },
  {
    page: "followed sellers",
    by,
    at: "/favorites?tab=1",
    steps: [
      { see: "7 sellers" },
      { tap: (page) => page.getByRole("switch", { name: /^Following/ }).first(), see: "Unfollow" },
      { tap: orAgain("Unfollow", /^Following/), see: "6 sellers" },
    ],
  },
  {
    page: "saved searches",
    by,
    at: "/saved_searches",
    steps: [
      { tap: "Rename search: Αυτοκίνητα", see: "Search name" },
      {
        fill: { "Search name": "For Anna" },
        tap: orAgain("Save changes", /^Rename search/),
        see: "The search has been renamed.",
      },
      { tap: "Delete: For Anna", see: "Delete this saved search?" },
      { tap: orAgain("Delete", "Delete: For Anna"), see: "The search has been deleted." },
    ],
  },
  {
    page: "what a saved search finds",
    by,
    at: "/saved_searches",
    steps: [{ tap: /^Αυτοκίνητα/, see: card }],
  },
];
