import { Subject } from "rxjs";
import { afterEach, beforeEach, expect, it } from "vitest";
import { eventually } from "@/core/testing/eventually";
import { signInAs, startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import { observeBlocs } from "@/packages/bloc/observer";
import type { LifecycleState } from "@/platform/lifecycle";
import { channelOfOrder } from "../../../marketplace/world/channels";
import { deal } from "../../../marketplace/world/deals";
import { moveOrder, type Order } from "../../../marketplace/world/orders";
import type { Person } from "../../../marketplace/world/people";
import { MeetInPersonCubit } from "./meeting/meet_in_person_cubit";
import { OrderBloc } from "./order_bloc";
import {
  AcceptOrderRequest,
  CancelPaymentRequest,
  NavigateToConversationRequested,
  RefreshOrder,
} from "./order_event";
import { OrderLoading, OrderSuccess } from "./order_state";

const marketplace = await startTestMarketplace();
const services = startTestServices();
/** The marketplace's side of the order. */
let order: Order;
let page: OrderBloc;
/** What the page showed since it was asked last, in short. */
let shown: string[];
const appLifecycle = new Subject<LifecycleState>();

observeBlocs({});
beforeEach(async () => {
  marketplace.world.reset();
  await signInAs("nikos");
});
afterEach(() => page.close());

/** Nikos, unless somebody else has signed in, opens the order that he sells and that has come so far. */
async function open(status: string): Promise<void> {
  order = [...marketplace.world.orders.values()].find((each) => each.status === status) as Order;
  const user = await services.repository.getUserRecord();
  page = new OrderBloc(order.id, user, undefined, { appLifecycle });
  shown = [];
  page.stream.subscribe((state) => {
    const isLoaded = state instanceof OrderSuccess;
    shown.push(isLoaded ? state.order.status : state.constructor.name);
  });
  await shows(status);
}

const shows = async (...states: string[]) => {
  await eventually(() => expect(shown).toEqual(states));
  shown.length = 0;
};
const settle = () => new Promise((resolve) => setTimeout(resolve, 400));
const hear = (orderStatus: unknown) =>
  services.pusher
    .subscribe(channelOfOrder(order), page)
    .hear("notify-escrow-order", { orderStatus });

it("is loaded anew once when the order has moved on, however often that is told", async () => {
  await open("shipment_delivered");
  for (const told of ["shipment_delivered", undefined]) hear(told);
  await settle();
  expect(shown).toEqual([]);
  moveOrder(marketplace.world, order, "shipment/approve");
  for (const _ of [1, 2]) hear("payment_released");
  await shows("OrderLoading", "payment_released");
  await settle();
  expect(shown).toEqual([]);
});

it("tells the seller that the buyer has paid", async () => {
  await open("payment_requested");
  moveOrder(marketplace.world, order, "refuse");
  hear("payment_attempt_failed");
  await shows("OrderLoading", "payment_attempt_failed");
  moveOrder(marketplace.world, order, "pay");
  hear(order.status);
  await shows("OrderLoading", order.status);
});

it("leaves the buyer's payment to the pages that pay, and follows when asked", async () => {
  await signInAs("maria");
  await open("payment_requested");
  moveOrder(marketplace.world, order, "refuse");
  hear("payment_attempt_failed");
  await settle();
  expect(shown).toEqual([]);
  page.add(new RefreshOrder());
  await shows("OrderLoading", "payment_attempt_failed");
});

it.each([
  ["", undefined],
  [" although the answer is lost", "lost"],
] as const)("says once that something was done%s, and shows the order", async (_, answer) => {
  await open("payment_requested");
  const path = `/payments/orders/${order.id}/payment-request/cancel`;
  if (answer) marketplace.world.fail({ path, answer });
  const told: unknown[] = [];
  page.stream.subscribe((state) => {
    if (state instanceof OrderSuccess) told.push(state.paymentRequestCancelled);
  });
  page.add(new CancelPaymentRequest());
  await shows("OrderLoading", "payment_requested", "OrderLoading", "payment_request_cancelled");
  expect(told).toEqual([true, undefined]);
});

it("keeps what it knows when something fails, and tries again", async () => {
  await open("order_requested");
  moveOrder(marketplace.world, order, "order-request/reject");
  page.add(new AcceptOrderRequest());
  await shows("OrderLoading", "OrderFailure");
  expect(page.state).toMatchObject({ isSeller: true, otherUser: { id: order.buyer.id } });
  page.add(new RefreshOrder());
  await shows("OrderLoading", "full_refund_issued");
  marketplace.world.fail({ path: `/payments/orders/${order.id}`, status: 400 });
  page.add(new RefreshOrder());
  await shows("OrderLoading", "OrderFailure");
  hear("full_refund_issued");
  await shows("OrderLoading", "full_refund_issued");
});

it("leads to the conversation, or says each time why it can't", async () => {
  await open("order_requested");
  const told: string[] = [];
  page.stream.subscribe(({ navigateToConversation, conversationFailure }) => {
    if (navigateToConversation) told.push("conversation");
    if (conversationFailure) told.push("failure");
  });
  marketplace.world.faults = [{ path: `/payments/orders/${order.id}/chat`, status: 500, times: 2 }];
  for (const count of [1, 2, 3]) {
    page.add(new NavigateToConversationRequested());
    await eventually(() => expect(told).toHaveLength(count));
  }
  expect(told).toEqual(["failure", "failure", "conversation"]);

  marketplace.world.fail({ path: `/payments/orders/${order.id}`, delay: 5000 });
  page.add(new NavigateToConversationRequested());
  page.add(new RefreshOrder());
  await eventually(() => expect(told).toHaveLength(4));
  expect(page.state).toBeInstanceOf(OrderLoading);
});

it("is deaf while the app is put away, and catches up afterwards", async () => {
  await open("shipment_delivered");
  appLifecycle.next("paused");
  moveOrder(marketplace.world, order, "shipment/reject");
  hear("refund_requested");
  await settle();
  expect(shown).toEqual([]);
  appLifecycle.next("resumed");
  await shows("OrderLoading", "refund_requested");
  moveOrder(marketplace.world, order, "refund-request/reject");
  hear("refund_request_disputed");
  await shows("OrderLoading", "refund_request_disputed");
});

it("is loaded anew after a failed step of a meeting too, and the next try begins afresh", async () => {
  const { world } = marketplace;
  const [buyer, seller] = ["maria", "nikos"].map(
    (name) => world.people.withEmail(`${name}@zarnel.test`) as Person,
  ) as [Person, Person];
  const [listing] = world.listings.publishedBy(seller);
  if (!listing) throw new Error("Nikos sells nothing");
  const bundle = world.bundles.of([listing]);
  deal(world, { buyer, bundle, isAskedFor: false, moves: ["order-request/approve"] });
  await open("shipment_created");

  const meeting = new MeetInPersonCubit(page);
  world.faults = [{ path: `/payments/orders/${order.id}/meeting/start`, answer: "drop", times: 1 }];
  await meeting.startMeetInPerson();
  expect(meeting.state.error).toBeDefined();
  await shows("OrderLoading", "shipment_created");

  await Promise.all([meeting.startMeetInPerson(), meeting.startMeetInPerson()]);
  expect(meeting.state.error).toBeUndefined();
  await shows("OrderLoading", "shipment_started");
});
