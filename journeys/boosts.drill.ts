import type { Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";

const by = "maria@zarnel.test";
const ad = known.painting;

export const visits: Visit[] = [
  {
    page: "boost a listing",
    by,
    at: `/boost_ad/${ad}`,
    steps: [
      { see: /^1 week/ },
      { tap: "Boost the ad", see: "Pay with Zarnel Wallet" },
      { tap: "Pay with Zarnel Wallet", see: "Go to my ad" },
    ],
  },
  {
    page: "boost several listings",
    by,
    at: `/boost_ads_overview_page?selected_package=weeks_1&boostable_ads=${ad}`,
    steps: [
      { see: /^Pay .* and boost$/ },
      { tap: "Increase", see: "2 weeks" },
      { tap: /^Pay .* and boost$/, see: "Cancel this boost" },
    ],
  },
  {
    page: "boost that is not paid",
    by,
    at: "/boosted_ads_payment",
    before: (world) => world.control("boost", { email: by, item: ad }),
    steps: [
      { tap: "Cancel this boost", see: "OK" },
      { tap: /^(Cancel this boost|OK)$/, see: "Search on Zarnel" },
    ],
  },
  {
    page: "boosts",
    by,
    at: "/boosted_ads",
    steps: [{ see: /^1 week/ }, { tap: "Boosted ads", see: "You have no boosted ads yet" }],
  },
  {
    page: "free boosts",
    by,
    at: "/boosted_ads?initialTabIndex=1",
    steps: [
      { tap: "Choose an ad", see: "Boost" },
      { tap: "Boost", see: "Yes" },
      { tap: "Yes", see: "Go to my ad" },
    ],
  },
];
