import { expect, it } from "vitest";
import { ConversationMessages } from "@/core/data/models/conversation";
import { ConversationState } from "./conversation_state";
import { withNews, withPast } from "./messages";

const message = (id: string, more = {}) => ({
  id,
  type: "text",
  body: id,
  sender: { id: "1" },
  created_at: "2027-01-01T10:00:00Z",
  translatable: false,
  ...more,
});

const offer = (id: string) =>
  message(id, {
    type: "bid",
    body: {
      id: `offer ${id}`,
      amount: 20,
      is_counteroffer: false,
      user_can_respond: true,
      item_bundle: {
        ...{ id: "1", title: "Lamp", items_count: 1, image: "" },
        seller: { id: "1", name: "Nikos", avatar: "" },
        featured_item: { id: "1", url: "" },
      },
    },
  });

const pageOf = (...messages: object[]) =>
  ConversationMessages.fromJson({
    messages,
    conversation_id: "1",
    min_id: "1",
    max_timestamp: 1,
    has_more_messages: true,
  });

const empty = new ConversationState({} as never, {} as never);
const news = (state: ConversationState, ...messages: object[]) =>
  withNews(state, { page: pageOf(...messages), isNewest: true, unsent: [] }, []);
const past = (state: ConversationState, ...messages: object[]) =>
  withPast(state, pageOf(...messages), "1", []);
const rows = ({ received }: ConversationState) => received.map(({ id, type }) => `${id} ${type}`);

it("leaves messages of the same second in the order in which they came", () => {
  const first = news(empty, message("d"), message("c"));
  const later = news(first, message("f"), message("e"), message("d"));
  const all = past(later, message("b"), message("a"));
  expect(all.received.map(({ id }) => id).join("")).toBe("fedcba");
});

it("shows each remark of the marketplace once, below its message", () => {
  const annotations = [{ type: "spam", message: "Take care" }];
  const page = [
    message("c"),
    message("b", { annotations }),
    message("a", { type: "annotation", body: {}, annotations }),
  ];
  const expected = ["c text", "b_annotation annotation", "b text", "a annotation"];
  const first = news(empty, ...page);
  expect(rows(first)).toEqual(expected);
  const again = news(first, ...page);
  expect(rows(again)).toEqual(expected);
  expect(again.received.map(({ localId }) => localId)).toEqual(
    first.received.map(({ localId }) => localId),
  );
});

it("closes an offer that a newer one replaced, however long ago it was made", () => {
  const before = past(news(empty, message("b")), offer("a"));
  expect([...before.closedOffers]).toEqual([]);
  const after = news(before, offer("d"), offer("c"), message("b"));
  expect([...after.closedOffers]).toEqual(["offer a"]);
});
