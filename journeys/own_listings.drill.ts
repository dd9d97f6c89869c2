import { card, ticked, type Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";

const by = "maria@zarnel.test";

export const visits: Visit[] = [
  {
    page: "own listings",
    by,
    at: "/manage_ads",
    steps: [
      { see: card },
      { tap: "Search your ads", see: "Search your ads" },
      {
        fill: { "Search your ads": "x" },
        tap: /^Inactive ads/,
        see: /need changes before they can be published/,
      },
    ],
  },
  {
    page: "own listings of one kind",
    by,
    at: "/disabled_ads_page?status=paused",
    steps: [{ see: card }],
  },
  {
    page: "own listing",
    by,
    at: `/product/${known.hiddenPan}`,
    mayClose: true,
    steps: [
      { see: "Publish ad" },
      { tap: "Publish ad", see: ticked("Status") },
      { tap: ticked("Status"), see: "Publish ad" },
    ],
  },
  {
    page: "moved listing",
    by,
    at: `/product/${known.pausedJudoSuit}`,
    mayClose: true,
    steps: [{ tap: "Publish ad", see: ticked("Status") }],
  },
  {
    page: "renew a listing",
    by,
    at: `/renew/${known.expiredRims}`,
    mayClose: true,
    steps: [
      { see: (page) => page.getByRole("radio").first() },
      {
        tap: (page) => page.getByRole("button", { name: "Renew ad" }),
        see: ticked("Status"),
      },
    ],
  },
  {
    page: "renew several listings",
    by,
    at: "/renew_multiple",
    steps: [
      { tap: /^All/, see: ticked(/^All/) },
      { tap: "Renew", see: "Your ads have been renewed." },
      { tap: "Close", see: card },
    ],
  },
  {
    page: "delete a listing",
    by,
    at: `/delete/${known.hiddenPan}`,
    steps: [
      { tap: "Keeping it", see: "Delete ad" },
      { tap: "Delete ad", see: "Your ad has been deleted." },
    ],
  },
  {
    page: "change a listing",
    by,
    at: `/product/${known.expiringBike}`,
    mayClose: true,
    steps: [
      { tap: "Edit ad", see: "Title" },
      { fill: { Title: "Red chair" }, tap: "Continue", see: /^Is a category missing/ },
      { tap: "Continue", see: "Description" },
      { tap: "Continue", see: "How do you want to sell it?" },
      { tap: "Continue", see: "Save changes" },
      { tap: "Save changes", see: "Red chair" },
    ],
  },
];
