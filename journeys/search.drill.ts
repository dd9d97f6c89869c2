import { card, ticked, type Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";

export const visits: Visit[] = [
  {
    page: "categories",
    at: "/categories",
    steps: [
      { tap: "Electronics", see: "Phones" },
      { tap: "Phones", see: card },
    ],
  },
  {
    page: "sub-categories",
    at: "/sub_categories/200",
    steps: [{ see: "Wheels and tyres" }],
  },
  {
    page: "search",
    by: "eleni@zarnel.test",
    at: "/search",
    steps: [{ see: card }, { scroll: true, see: card }],
  },
  {
    page: "saved search",
    by: "eleni@zarnel.test",
    at: "/search?q=bike",
    steps: [
      { tap: "Save search", see: "The search has been saved." },
      { tap: "Save search", see: "The search has been deleted." },
    ],
  },
  {
    page: "filters",
    at: "/search?category=110",
    steps: [
      { tap: /^Filters/, see: "Show results (6)" },
      { tap: /^Diesel/, see: ticked(/^Diesel/) },
      { tap: "Location", see: "Use my location" },
      { fill: { "Enter an address": "Παγκ" }, see: "Pagrati, Athens", mayFailSilently: true },
      { tap: "Pagrati, Athens", see: /^5 km/ },
      { tap: /^Show results/, see: "Diesel" },
    ],
  },
  {
    page: "suggestions",
    at: "/search",
    steps: [
      { tap: "Search on Zarnel", see: (page) => page.getByPlaceholder("Search on Zarnel") },
      { fill: { "Search on Zarnel": "ποδ" }, see: /^Ποδήλατο πόλης/, mayFailSilently: true },
      { tap: /^Ποδήλατο πόλης/, see: card },
    ],
  },
  {
    page: "seller",
    by: "eleni@zarnel.test",
    at: `/search?seller=${known.nikos}`,
    steps: [{ see: card }, { tap: "Follow", see: "Following" }],
  },
  {
    page: "own profile",
    by: "maria@zarnel.test",
    at: `/search?seller=${known.maria}`,
    steps: [
      { see: card },
      { tap: "Edit", see: "Save" },
      {
        fill: { "Tell buyers a few words about yourself": "Old radios." },
        tap: "Save",
        see: "Old radios.",
      },
    ],
  },
  {
    page: "what a seller says",
    by: "eleni@zarnel.test",
    at: `/search?seller=${known.nikos}`,
    before: (world) => {
      const bio = {
        text: "Γεια σας",
        language: "el",
        translations: { en: "Hello", el: "", bg: "" },
      };
      return world.control("person", { email: "nikos@zarnel.test", change: { bio } });
    },
    steps: [{ tap: "See translation", see: "Hello" }],
  },
];
