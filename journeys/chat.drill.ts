import type { Visit } from "./drill/visit.ts";

export const visits: Visit[] = [
  {
    page: "conversation",
    by: "maria@zarnel.test",
    at: "/conversation/2000000",
    steps: [
      { see: ["Νίκος Γεωργίου", "This is the beginning of your conversation"] },
      { tap: "See translation", see: "Show original" },
      { fill: { "Write a message…": "See you at six" }, tap: "Send", see: "See you at six" },
    ],
  },
  {
    page: "video message",
    by: "maria@zarnel.test",
    at: "/conversation/2000000",
    steps: [
      { tap: "Attach", see: "Video" },
      { tap: "Video", see: "Record" },
      { tap: "Record", see: "Stop" },
      { tap: "Stop", see: "Pause" },
      { tap: "Send", see: (page) => page.getByRole("button", { name: "Video" }) },
    ],
  },
  {
    page: "conversation with an offer",
    by: "nikos@zarnel.test",
    at: "/conversation/2000014",
    steps: [{ see: "See the order" }],
  },
];
