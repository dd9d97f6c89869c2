import type { Page } from "@playwright/test";
import { card, ticked, type Visit } from "./drill/visit.ts";
import { known } from "./support/known.ts";
import type { World } from "./support/world.ts";

const offerOf = (by: string) => (world: World) =>
  world.control("offer", { conversation: known.conversation, by, amount: 2000 });

const sentPicture = (page: Page) => page.getByRole("button", { name: "Photo", exact: true }).last();

const sentVideo = (page: Page) => page.getByRole("button", { name: "Video" }).last();

const leave = (page: Page) => page.getByRole("dialog").getByRole("button").last();

export const visits: Visit[] = [
  {
    page: "conversation",
    by: "maria@zarnel.test",
    at: `/conversation/${known.conversation}`,
    steps: [
      { see: ["Νίκος Γεωργίου", "This is the beginning of your conversation"] },
      {
        tap: "See translation",
        see: "Show original",
        // Only the message tells whether there is a translation.
        mayFailSilently: true,
        mend: [{ reload: true, see: "See translation" }],
      },
      { fill: { "Write a message…": "See you at six" }, tap: "Send", see: "See you at six" },
    ],
  },
  {
    page: "video message",
    by: "maria@zarnel.test",
    at: `/conversation/${known.conversation}`,
    steps: [
      { tap: "Attach", see: "Video" },
      { tap: "Video", see: "Record" },
      { tap: "Record", see: "Stop" },
      { tap: "Stop", see: "Pause" },
      { tap: "Send", see: "Your video has been sent." },
      {
        see: sentVideo,
        // A message that couldn't be read is, once the conversation is opened again.
        mayFailSilently: true,
        mend: [{ reload: true, see: sentVideo }],
      },
    ],
  },
  {
    page: "report a conversation",
    by: "maria@zarnel.test",
    at: `/report_conversation?conversationId=${known.conversation}`,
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
    at: `/transportation_request_creation/${known.conversation}`,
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
    at: `/conversation/${known.conversationWithSeller}`,
    steps: [{ see: "See the order" }],
  },
  {
    page: "answer to an offer",
    by: "maria@zarnel.test",
    at: `/conversation/${known.conversation}`,
    before: offerOf("nikos@zarnel.test"),
    steps: [
      { tap: "Counter-offer", see: "Send counter-offer" },
      {
        fill: { "Your counter-offer:": "25,00" },
        tap: "Send counter-offer",
        see: /Made a counter-offer of/,
      },
      { tap: "Cancel", see: "Yes" },
      { tap: "Yes", see: /Withdrew the offer of/ },
    ],
  },
  {
    page: "offer to be accepted",
    by: "maria@zarnel.test",
    at: `/conversation/${known.conversation}`,
    before: offerOf("nikos@zarnel.test"),
    steps: [
      { tap: "Accept", see: "Yes" },
      { tap: "Yes", see: "Agreed price", mend: [{ tap: "Request payment", see: "Agreed price" }] },
    ],
  },
  {
    page: "offer to be declined",
    by: "maria@zarnel.test",
    at: `/conversation/${known.conversation}`,
    before: offerOf("nikos@zarnel.test"),
    steps: [
      { tap: "Decline", see: "Yes" },
      { tap: "Yes", see: /Declined the offer of/ },
    ],
  },
  {
    page: "picture message",
    by: "maria@zarnel.test",
    at: `/conversation/${known.conversation}`,
    steps: [
      { tap: "Attach", see: "Photo gallery" },
      { tap: "Photo gallery", see: sentPicture },
    ],
  },
  {
    page: "person in a conversation",
    by: "maria@zarnel.test",
    at: `/conversation/${known.conversation}`,
    steps: [
      { tap: "About this person", see: "Block user" },
      { tap: "Block user", see: "About this person" },
      {
        tap: "About this person",
        see: "Unblock user",
        mend: [{ tap: "Block user", see: "About this person" }],
      },
      { tap: "Unblock user", see: "About this person" },
      {
        tap: "About this person",
        see: "Block user",
        mend: [{ tap: "Unblock user", see: "About this person" }],
      },
      { tap: "Mark as unread", see: card },
    ],
  },
  {
    page: "leaving a conversation",
    by: "maria@zarnel.test",
    at: `/conversation/${known.conversation}`,
    steps: [
      { tap: "About this person", see: "Leave conversation" },
      { tap: "Leave conversation", see: leave },
      { tap: leave, see: card },
    ],
  },
];
