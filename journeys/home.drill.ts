/*
 * Describes visits to the home page as data: who is signed in, where the visit starts, and which
 * steps follow. A step may tap or scroll, and names what has to be seen after it, so each one
 * builds on the screen that the one before it left.
 */
import { card, ticked, type Visit } from "./drill/visit.ts";

export const visits: Visit[] = [
  {
    page: "home",
    at: "/",
    steps: [{ see: card }, { tap: "Trending", see: card }],
  },
  {
    page: "home, signed in",
    by: "eleni@zarnel.test",
    at: "/",
    steps: [{ see: card }, { tap: "Favourite", see: ticked("Favourite") }],
  },
  {
    page: "promotions",
    at: "/",
    steps: [
      { see: card },
      { tap: (page) => page.getByRole("button", { name: "Sell something" }).first(), see: "Email" },
    ],
  },
  {
    page: "timeline",
    by: "maria@zarnel.test",
    at: "/",
    // The "Following" tab takes the place of "Nearby" only when this is switched on.
    before: (world) => world.control("configuration", { seller_feed: true }),
    steps: [
      { tap: "Following", see: /^New ads \(/ },
      { tap: (page) => page.getByRole("switch", { name: /^Follow:/ }).first(), see: card },
      { scroll: true, see: card },
    ],
  },
  {
    page: "nearby",
    at: "/",
    steps: [
      { tap: "Nearby", see: "Location" },
      { tap: "Location", see: "Use my location" },
      { tap: "Use my location", see: card },
    ],
  },
];
