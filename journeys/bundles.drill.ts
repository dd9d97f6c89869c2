import type { Page } from "@playwright/test";
import type { Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";

const toggle = (page: Page) =>
  page.getByRole("switch", { name: "Add to bundle", checked: false }).first();

export const visits: Visit[] = [
  {
    page: "bundle",
    by: "eleni@zarnel.test",
    at: `/search?seller=${known.nikos}`,
    steps: [
      { tap: toggle, see: "Items in the bundle: 1" },
      { tap: toggle, see: "Items in the bundle: 2" },
      // Whoever was signed out meanwhile is asked to sign in.
      { tap: "Items in the bundle: 2", see: "Create a bundle", mayFailSilently: true },
      { tap: "Create a bundle", see: "Set a price" },
      { tap: "Set a price", see: (page) => page.getByRole("textbox", { name: "Your offer" }) },
      {
        fill: { "Your offer": "50" },
        tap: (page) => page.getByRole("dialog").getByRole("button", { name: "Make an offer" }),
        see: "Write a message…",
      },
      {
        see: /Made an offer for 2 ads/,
        // A message that couldn't be read is, once the conversation is opened again.
        mayFailSilently: true,
        mend: [{ reload: true, see: /Made an offer for 2 ads/ }],
      },
      { tap: /and 1 more$/, see: (page) => page.getByRole("dialog").getByRole("link").first() },
    ],
  },
];
