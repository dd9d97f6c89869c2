import type { Visit } from "./drill/visit.ts";

export const visits: Visit[] = [
  {
    page: "offer",
    by: "maria@zarnel.test",
    at: "/product/1000006",
    steps: [
      { tap: "Make an offer", see: /^€.*-10%$/ },
      { tap: /^€.*-10%$/, see: "Your offer" },
      { tap: "Make an offer", see: /Made an offer of/ },
    ],
  },
];
