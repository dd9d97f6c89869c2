import type { Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";

export const visits: Visit[] = [
  {
    page: "price list",
    at: "/gallery",
    steps: [
      { tap: "PDF documents", see: "Price list" },
      { tap: "Price list", see: (page) => page.locator("iframe[src^='blob:']") },
      { tap: "Close", see: "Price list" },
    ],
  },
  {
    page: "contact form",
    by: "eleni@zarnel.test",
    at: "/navigation",
    steps: [
      { tap: "Customer support", see: "Message" },
      { tap: "Add a photo", see: /^Delete: / },
      {
        fill: { Message: "Where is my parcel?" },
        tap: "Send",
        see: /^Thank you/,
        // Whoever was a visitor when the form opened gives these, too.
        mend: [{ fill: { Name: "Eleni", Email: "eleni@zarnel.test" }, see: "Message" }],
      },
    ],
  },
  {
    page: "report a listing",
    by: "eleni@zarnel.test",
    at: `/report_ad/${known.motorcycle}`,
    steps: [
      { tap: "Choose", see: "It looks like fraud" },
      { tap: "It looks like fraud", see: "Submit" },
      { tap: "Submit", see: /^Thank you/ },
    ],
  },
];
