import { ticked, type Visit } from "./drill/visit.ts";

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
    page: "report a conversation",
    by: "maria@zarnel.test",
    at: "/report_conversation?conversationId=2000000",
    steps: [
      {
        fill: { Reason: "He asks for my password" },
        tap: (page) => page.getByRole("checkbox"),
        see: (page) => page.getByRole("checkbox", { checked: true }),
      },
      { tap: "Report", see: /^Thank you/ },
    ],
  },
  {
    page: "transport request",
    by: "maria@zarnel.test",
    at: "/transportation_request_creation/2000000",
    mayClose: true,
    steps: [
      {
        fill: {
          "Last name": "Papa",
          "Length (cm)": "120",
          "Width (cm)": "80",
          "Height (cm)": "60",
          "Pick-up postal code": "11741",
          "Delivery postal code": "54622",
        },
        tap: "I confirm that the details are correct",
        see: ticked("I confirm that the details are correct"),
      },
      { tap: "Submit", see: /^Your request has been sent/ },
    ],
  },
  {
    page: "conversation with an offer",
    by: "nikos@zarnel.test",
    at: "/conversation/2000014",
    steps: [{ see: "See the order" }],
  },
];
