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
    page: "nearby",
    at: "/",
    steps: [
      { tap: "Nearby", see: "Location" },
      { tap: "Location", see: "Use my location" },
      { tap: "Use my location", see: card },
    ],
  },
];
