import { card, ticked, type Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";

export const visits: Visit[] = [
  {
    page: "listing",
    by: "eleni@zarnel.test",
    at: `/product/${known.motorcycle}`,
    mayClose: true,
    steps: [
      { see: "Description" },
      { tap: "See translation", see: "Show original" },
      { tap: "Favourite", see: ticked("Favourite") },
      { scroll: true, see: ["More from this seller", "More like this", card] },
    ],
  },
  {
    page: "sold listing",
    at: `/sold_product/${known.soldConsole}`,
    mayClose: true,
    steps: [{ see: /^Sold safely/ }, { scroll: true, see: card }],
  },
];
