import { describe, expect, it } from "vitest";
import { Order } from "./order";
import { OrderLite, UserOrders } from "./order_lite";
import { OrderProgress } from "./order_progress";
import { RefundRequest } from "./refund_request";
import { ReviewSubject } from "./review_request";
import { Reviews } from "./reviews";

const person = { id: "7", name: "Maria" };
const listed = {
  id: "9",
  url: "",
  status: "shipment_delivered",
  is_active: true,
  created_at: "2026-03-01T10:00:00Z",
  seller: person,
  buyer: person,
  purchase_amount: 1500,
  service_fee: 100,
  total_cost: 1600,
  seller_credited_amount: 1500,
  item_bundle: {
    id: "b1",
    title: "Radio",
    items_count: 1,
    image: "",
    seller: person,
    featured_item: { id: "1", url: "" },
  },
};
const whole = { ...listed, delivery_method: "SHIPMENT", channel: {}, has_receipt: false };
const read = (more: object = {}) => Order.fromJson({ ...whole, ...more });

type Question = {
  [Name in keyof OrderProgress]: OrderProgress[Name] extends boolean ? Name : never;
}[keyof OrderProgress];

const questions = Object.entries(Object.getOwnPropertyDescriptors(OrderProgress.prototype));

/** What an order answers with yes. */
const answers = (order: Order) =>
  questions.flatMap(([name, { get }]) => (get?.call(order) === true ? [name] : []));

describe("an order", () => {
  it.each<[string, Question[]]>([
    [
      "payment_requested",
      [
        "isStatusPaymentRequestPending",
        "isFutureShipment",
        "isFutureShipmentApproval",
        "isFuturePaymentRelease",
        "isInProgress",
      ],
    ],
    [
      "order_requested",
      ["isFutureShipment", "isFutureShipmentApproval", "isFuturePaymentRelease", "isInProgress"],
    ],
    [
      "shipment_creation_requested",
      ["isShipmentCreationRequested", "isFutureShipmentApproval", "isFuturePaymentRelease"],
    ],
    [
      "shipment_delivered",
      ["isStatusShipmentApprovalPending", "isFuturePaymentRelease", "isInProgress"],
    ],
    [
      "shipment_creation_expired",
      ["isStatusShipmentCreationExpired", "isFutureRefund", "isInProgress"],
    ],
    ["order_request_rejected", ["isFutureRefund"]],
    [
      "return_shipment_started",
      [
        "isStatusReturnShipmentStarted",
        "isFutureReturnShipmentApproval",
        "isFutureRefund",
        "isInProgress",
      ],
    ],
    ["shipment_disputed", ["isStatusDisputePending", "isInProgress"]],
    ["payment_partially_received", []],
    ["", ["isUnsupportedStatusInTransaction"]],
  ])("with the status %j", (status, expected) => {
    expect(answers(read({ status }))).toEqual(expected);
  });

  it("tells by its history what has happened, whatever the values there say", () => {
    const status_history = { payment_preauthorized: true, refund_requested: false };
    const happened = answers(read({ status: "payment_partially_received", status_history }));
    expect(happened).toEqual(["isPaymentReceived", "isShipmentApprovalRejected"]);
  });

  it("of people who meet has a time to object instead of a voucher", () => {
    const more = { voucher_mode: "INTEGRATED", status_history: { shipment_rejected: true } };
    const meeting = read({ ...more, delivery_method: "MEETING" });
    expect(meeting).toMatchObject({
      isMeetInPersonSafetyPeriod: true,
      isSafetyPeriodCompleted: true,
      isVoucherIntegrated: false,
    });
    expect(read(more)).toMatchObject({
      isMeetInPersonSafetyPeriod: false,
      isSafetyPeriodCompleted: false,
      isVoucherIntegrated: true,
    });
  });

  it("does without a readable deadline, but not without its beginning", () => {
    const order = read({ expires_at: "soon" });
    expect(order).toMatchObject({ expiresAt: undefined, shippingCost: { finalCost: 0 } });
    expect(order.buyerNeedsToPickItUp).toBe(false);
    expect(() => read({ created_at: "lately" })).toThrow("created_at");
  });

  it("opens with an empty list where its history, its people or its courier have an object", () => {
    const [metadata, shipping, vacation_mode, reviews, place] = [[], [], [], [], []];
    const courier = { id: "c", name: "Speedy", slug: "speedy", is_integrated: true };
    const order = read({
      status_history: [],
      buyer: { ...person, vacation_mode, reviews, place },
      courier: { ...courier, metadata, shipping },
    });
    expect(order).toMatchObject({ statusHistory: {}, buyer: person, buyerNeedsToPickItUp: true });
  });
});

it.each([
  ["pending", "pending"],
  ["PENDING", undefined],
  [null, undefined],
])("the preview %j of an order's status reads as %s", (status_preview, expected) => {
  expect(OrderLite.fromJson({ ...listed, status_preview }).statusPreview).toBe(expected);
});

it("a page of orders may be empty, does without an odd one, and is the same whatever they are about", () => {
  const page = (orders?: object[]) =>
    UserOrders.fromJson({ orders, paginator: { current_page: 1 } }).orders;
  expect(page()).toEqual([]);
  expect(page([{ ...listed, id: "10", seller: null }, listed]).map(({ id }) => id)).toEqual(["9"]);
  const other = { ...listed, item_bundle: { ...listed.item_bundle, title: "Lamp" } };
  expect(page([listed])[0]?.equals(page([other])[0])).toBe(true);
});

it.each([
  [{ message: "Broken", response_message: "", translatable: true }, true, false],
  [{ message: "", response_message: "No", translatable: true }, false, true],
  [{ message: "Broken", response_message: "No", translatable: false }, false, false],
])("%j can be translated for the seller: %s, for the buyer: %s", (json, seller, buyer) => {
  const request = RefundRequest.fromJson(json);
  expect(request.showTranslateButtonToSeller).toBe(seller);
  expect(request.showTranslateButtonToBuyer).toBe(buyer);
});

it.each([
  [listed, "9"],
  [{ ...listed, type: null }, "9"],
  [{ ...listed, type: "meeting" }, undefined],
])("a review is about an order unless it says otherwise", (subject, expected) => {
  expect(ReviewSubject.fromJson(subject).order?.id).toBe(expected);
});

it("reviews are counted by stars and by points", () => {
  const point = { label: "Fast", count: 2 };
  const { ratingGroups, reviewOptionGroups } = Reviews.fromJson({
    ratingGroups: { 5: 2, 4: null },
    reviewOptionGroups: [{ ...point, is_positive: 1 }, { ...point, is_positive: 0 }, point],
  });
  expect(ratingGroups).toEqual({ 5: 2, 4: 0 });
  expect(reviewOptionGroups.map(({ isPositive }) => isPositive)).toEqual([true, false, false]);
  expect(Reviews.fromJson({ ratingGroups: [] }).ratingGroups).toEqual({});
});
