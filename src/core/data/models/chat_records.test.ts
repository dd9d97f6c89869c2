import { afterEach, describe, expect, it, vi } from "vitest";
import { observeBlocs } from "@/packages/bloc/observer";
import { DeliveryAddress } from "./address";
import { Bundle, BundleListing } from "./bundle";
import { Conversation, ConversationDetails, Conversations } from "./conversation";
import { Message } from "./message";
import { BidBody } from "./message_bodies";
import { BuyerDetails } from "./payment_request";
import { SuggestedBids } from "./suggested_bids";
import { User } from "./user";
import { VacationMode } from "./vacation_mode";

afterEach(() => {
  observeBlocs({});
  vi.useRealTimers();
  vi.unstubAllEnvs();
});

const itemBundle = {
  id: "b1",
  title: "Radio",
  items_count: 1,
  image: "radio.jpg",
  seller: { id: "7", name: "Maria" },
  featured_item: { id: "1", url: "https://market.example/l/1" },
};
const bid = { id: "o1", status: "pending", is_counteroffer: false, item_bundle: itemBundle };
const rest = { sender: { id: "7" }, created_at: "2026-03-01T10:00:00Z", translatable: false };
const message = (type: unknown, body?: unknown, more = {}) => ({
  id: "m7",
  type,
  body,
  ...rest,
  ...more,
});
const read = (type: unknown, body?: unknown, more = {}) =>
  Message.fromJson(message(type, body, more));

it.each([
  ["2026-08-01T21:00:00Z", "Europe/Athens"],
  ["2026-08-02", "Europe/Athens"],
  ["2026-08-02", "America/New_York"],
])("a holiday until %s ends on the second of August in %s", (expires_at, zone) => {
  vi.stubEnv("TZ", zone);
  const { vacationMsgBody } = read("auto_response_vacation_mode", { expires_at });
  for (const { expiresAt } of [vacationMsgBody, VacationMode.fromJson({ expires_at })])
    expect(expiresAt?.getDate()).toBe(2);
});

describe("a message", () => {
  it.each([
    ["text", 42, "42"],
    ["text", undefined, ""],
    ["image", [{ m: "m.jpg", xl: "xl.jpg", s: "s.jpg" }], "m.jpg"],
    ["video", { thumbnail_url: "t.jpg" }, { thumbnailUrl: "t.jpg", videoUrl: undefined }],
    ["bid_accepted", { ...bid, amount: 150 }, { amount: "150", userCanRespond: false }],
    ["bid", { ...bid, amount: 150.5, status: "sold" }, { amount: "150.5", status: "unknown" }],
    ["bid", { ...bid, amount: "150.00" }, { amount: "150.00" }],
    ["payment_request", { amount: 3, order_delivery_method: "MEETING" }, { amount: "3" }],
    ["shipment_request", { order_id: "9" }, undefined],
    ["BID", bid, undefined],
    [undefined, undefined, undefined],
  ])("of the type %j says its own kind of thing", (type, body, expected) => {
    const { getBody } = read(type, body);
    if (typeof expected === "object") expect(getBody).toMatchObject(expected);
    else expect(getBody).toBe(expected);
  });

  it("about an order leads there, and may call on the reader", () => {
    const body = { order_id: "9", cta: true, review_request_id: "r1", meeting_minutes: 30 };
    const started = read("meeting_started", body);
    expect(started).toMatchObject({ getTransactionId: "9", hasCTA: true, meetingMinutes: 30 });
    expect(read("user_review_request", body).getReviewRequestId).toBe("r1");
    const offer = read("bid", bid);
    expect(offer).toMatchObject({ getTransactionId: undefined, hasCTA: false });
    expect(offer.bidBody).toBeInstanceOf(BidBody);
    expect(() => offer.vacationMsgBody).toThrow(TypeError);
  });

  it("of the app itself is found by its number, and is the user's own while on its way", () => {
    const now = new Date();
    const own = [1, 2, 3].map(() => Message.fake("text", "Hello", now));
    const first = own[0]?.localId ?? 0;
    expect(own.map(({ localId }) => localId)).toEqual([first, first + 1, first + 2]);
    expect(own[0]?.isUser("anyone")).toBe(true);
    const received = read("text", "Hello", { annotations: [{ type: "info", message: "Careful" }] });
    expect([received.localId, received.isUser("7"), received.isUser("8")]).toEqual([
      -1,
      true,
      false,
    ]);
    const line = Message.annotationMessage(received);
    expect(line).toMatchObject({ id: "m7_annotation", type: "annotation", isFake: false });
    expect(line.createdAt).toEqual(received.createdAt);
  });

  it.each([
    ["image", [], {}],
    ["video", {}, {}],
    ["bid", { ...bid, item_bundle: null }, {}],
    ["auto_response_vacation_mode", { expires_at: "soon" }, {}],
    ["text", "", { sender: null }],
    ["text", "", { created_at: "soon" }],
    ["text", "", { annotations: [{}] }],
  ])("that can't be read (%s, %j, %j) takes no conversation along", (type, body, more) => {
    const onError = vi.fn();
    observeBlocs({ onError });
    expect(() => read(type, body, more)).toThrow("Message");
    const { lastMessage } = Conversation.fromJson({
      ...conversation,
      last_message: message(type, body, more),
    });
    expect(lastMessage).toMatchObject({ id: "m7", type: "unsupported" });
    expect(onError).toHaveBeenCalledOnce();
  });
});

const conversation = { id: "c1", is_read: true, item_bundle: itemBundle, other_subscribers: [] };

describe("a conversation", () => {
  it.each([
    [undefined, "none"],
    [{ type: "sing" }, "none"],
    [{ type: "pay" }, "pay"],
  ])("with the escrow action %j", (escrow_action, expected) => {
    expect(Conversation.fromJson({ ...conversation, escrow_action }).escrowAction).toBe(expected);
  });

  it("is listed once something was said, with the translation of it, whatever others are like", () => {
    const translations = [{ text: "Γεια", lang: "el" }];
    const last_message = message("text", "Hello", { translations });
    const { conversations } = Conversations.fromJson({
      conversations: [
        conversation,
        { ...conversation, last_message, item_bundle: null },
        { ...conversation, id: "c2", last_message },
      ],
      paginator: { current_page: 1 },
    });
    expect(conversations.map(({ id }) => id)).toEqual(["c2"]);
    expect(["el", "bg"].map((language) => conversations[0]?.lastMessagePreview(language))).toEqual([
      "Γεια",
      "Hello",
    ]);
  });

  it("is the same whatever can be done about the purchase", () => {
    const details = ConversationDetails.fromJson({
      ...conversation,
      channel: { type: "private-conversation", name: "1" },
      is_terminated: false,
    });
    expect(details).toBeInstanceOf(Conversation);
    expect(details.copyWith({ escrowAction: "pay" }).equals(details)).toBe(true);
    expect(details.copyWith({ isTerminated: true }).equals(details)).toBe(false);
  });
});

it("a name can't turn round what stands beside it, whoever's it is", () => {
  const name = "\u202EMa\u2067ria\u2069\u202C";
  const user = User.fromJson({ id: "7", name });
  const { sender } = read("text", "Hello", { sender: { id: "7", name } });
  const buyer = BuyerDetails.fromJson({ id: "7", name, last_seen_country: "GR" });
  const address = DeliveryAddress.fromJson({ first_name: name, last_name: name });
  expect([user.name, sender?.name, buyer.name]).toEqual(["Maria", "Maria", "Maria"]);
  expect(address.fullName).toBe("Maria Maria");
});

it("nor can a message, which keeps its marks to be known again", () => {
  const body = "\u202ECall\u200F me: \u206669\u2069\u202C";
  const translations = [{ text: "\u202EΠάρε με: 69", lang: "el" }];
  const said = read("text", body, { translations });
  expect([said.wordsIn(), said.wordsIn("el"), said.body]).toEqual([
    "Call me: 69",
    "Πάρε με: 69",
    body,
  ]);
});

it("a name stays on one line, so that none of it passes for what the marketplace says", () => {
  expect(User.fromJson({ id: "7", name: "Maria\n\n\tpaid" }).name).toBe("Maria paid");
});

it("a bundle lives for almost thirteen hours, also on the phone", () => {
  vi.useFakeTimers();
  const creationDate = new Date();
  const bundles = [BundleListing.fromJson({ id: "1", title: "Radio", image: "radio.jpg" })];
  expect(bundles[0]?.priceDetails).toMatchObject({ amount: 0, type: { name: "", label: "" } });
  const stored = JSON.parse(JSON.stringify(new Bundle({ creationDate, bundles }).toJson()));
  expect(stored.creation_date).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d\.\d{3}$/);
  const bundle = Bundle.fromJson(stored);
  expect(bundle.creationDate).toEqual(creationDate);
  vi.advanceTimersByTime(13 * 3_600_000 - 1);
  expect(bundle.hasExpired).toBe(false);
  vi.advanceTimersByTime(1);
  expect(bundle.hasExpired).toBe(true);
});

it.each([
  [{}, 0],
  [{ initial_price: 12.5 }, 1250],
])("suggestions %j begin at %i cents", (json, cents) => {
  expect(SuggestedBids.fromJson(json).initialPrice.finalCost).toBe(cents);
});
