import type { Visit } from "./drill/visit.ts";

export const visits: Visit[] = [
  {
    page: "contact form",
    by: "eleni@zarnel.test",
    at: "/navigation",
    steps: [
      { tap: "Customer support", see: "Message" },
      { fill: { Message: "Where is my parcel?" }, tap: "Send", see: /^Thank you/ },
    ],
  },
  {
    page: "report a listing",
    by: "eleni@zarnel.test",
    at: "/report_ad/1000006",
    steps: [
      { tap: "Choose", see: "It looks like fraud" },
      { tap: "It looks like fraud", see: "Submit" },
      { tap: "Submit", see: /^Thank you/ },
    ],
  },
];
