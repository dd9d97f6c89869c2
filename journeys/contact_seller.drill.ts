import type { Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";

export const visits: Visit[] = [
  {
    page: "question",
    by: "maria@zarnel.test",
    at: `/product/${known.motorcycle}`,
    mayClose: true,
    steps: [
      { tap: "Ask a question", see: "Write a message…" },
      {
        fill: { "Write a message…": "Does it come with a lock?" },
        tap: (page) => page.getByRole("button", { name: "Send a message" }),
        see: "Does it come with a lock?",
      },
    ],
  },
  {
    page: "offer",
    by: "maria@zarnel.test",
    at: `/product/${known.motorcycle}`,
    mayClose: true,
    steps: [
      { tap: "Make an offer", see: "Set a price" },
      { tap: "Set a price", see: (page) => page.getByRole("textbox", { name: "Your offer" }) },
      {
        fill: { "Your offer": "50" },
        tap: (page) => page.getByRole("dialog").getByRole("button", { name: "Make an offer" }),
        see: /Made an offer of/,
      },
    ],
  },
];
