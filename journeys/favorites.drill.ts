import { card, type Visit } from "./drill/visit.ts";

const by = "maria@zarnel.test";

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
      { tap: "Unfollow", see: "6 sellers" },
    ],
  },
  {
    page: "saved searches",
    by,
    at: "/saved_searches",
    steps: [
      { tap: "Rename search: Pet supplies", see: "Search name" },
      {
        fill: { "Search name": "For Anna" },
        tap: "Save changes",
        see: "The search has been renamed.",
      },
      { tap: "Delete: For Anna", see: "Delete this saved search?" },
      { tap: "Delete", see: "The search has been deleted." },
    ],
  },
];
