import { expect, test } from "vitest";
import { keepCompany } from "./company.ts";
import { say } from "./conversations.ts";
import { isForSale, type Listing } from "./listings.ts";
import { nextStep } from "./next_steps.ts";
import { listedPrice, offer } from "./offers.ts";
import { moveOrder, openOrder } from "./orders.ts";
import type { Person } from "./people.ts";
import { World } from "./world.ts";

test("whoever is away answers messages and offers after a moment, once", () => {
  const world = new World();
  const [buyer, seller] = [...world.people.values()] as [Person, Person];
  keepCompany(world, (person) => person !== buyer);
  const listing = world.listings.publishedBy(seller).find(({ price }) => price.amount);
  if (!listing) throw new Error("There is nothing to buy");
  const talk = world.conversations.about(world.bundles.of([listing]), buyer);
  const answers = () => {
    const before = talk.messages.length;
    world.clock.turn({ seconds: 5 });
    return talk.messages
      .slice(before)
      .map((each) => (each.kind === "offer" ? each.status : each.kind));
  };

  for (const text of ["Hello", "Is it there?"])
    say(world, talk, buyer, { kind: "text", text: { text, language: "en" } });
  expect(answers()).toEqual(["text"]);
  for (const [share, answer] of [
    [95, "accepted"],
    [80, "pending"],
    [30, "rejected"],
  ] as const) {
    offer(world, talk, buyer, (listing.price.amount ?? 0) * share);
    expect(answers()).toEqual([answer]);
  }
});

test("a seller haggles downwards, and takes what he has asked for himself", () => {
  const world = new World();
  const [buyer, seller] = [...world.people.values()] as [Person, Person];
  keepCompany(world, (person) => person !== buyer);
  const listing = world.listings
    .publishedBy(seller)
    .find(({ price }) => Number(price.amount) > 100);
  if (!listing) throw new Error("There is nothing to haggle about");
  const talk = world.conversations.about(world.bundles.of([listing]), buyer);
  const price = (listing.price.amount ?? 0) * 100;
  const asked = [price];
  for (const share of [0.7, 0.88, 0.75, 0.85]) {
    offer(world, talk, buyer, Math.round(price * share));
    world.clock.turn({ seconds: 5 });
    const last = talk.messages.at(-1);
    if (last?.kind !== "offer") throw new Error("The seller said nothing about the price");
    if (last.status === "accepted") expect(last.offer.amount).toBeGreaterThanOrEqual(asked[0] ?? 0);
    else asked.unshift(last.offer.amount);
  }
  expect(asked).toEqual(asked.toSorted((a, b) => a - b));
  expect(asked.length).toBeGreaterThan(2);
});

test("the seller of several things asks for the payment once their price is agreed on", () => {
  const world = new World();
  const [buyer, seller] = [...world.people.values()] as [Person, Person];
  keepCompany(world, (person) => person !== buyer);
  const things = world.listings
    .publishedBy(seller)
    .filter((each) => isForSale(each) && !world.orders.activeOf(buyer, [each]));
  const bundle = world.bundles.of(things.slice(0, 2) as [Listing, Listing]);
  const talk = world.conversations.about(bundle, buyer);
  const step = () => nextStep(world, talk, buyer).action;
  offer(world, talk, buyer, Math.round(listedPrice(bundle) * 0.95));
  world.clock.turn({ seconds: 4 });
  expect([talk.messages.at(-1)?.kind, step()]).toEqual(["offer", "none"]);
  world.clock.turn({ seconds: 10 });
  expect(step()).toBe("pay");
  const { order } = nextStep(world, talk, buyer);
  expect(order?.purchaseAmount).toBe(Math.round(listedPrice(bundle) * 0.95));
});

test("nobody is promised what somebody else has bought", () => {
  const world = new World();
  const [, seller, buyer] = [...world.people.values()] as [Person, Person, Person];
  keepCompany(world, (person) => person !== buyer);
  const promised = world.listings
    .publishedBy(seller)
    .find((listing) => world.orders.isPromised(listing));
  if (!promised) throw new Error("Everything is free");
  const talk = world.conversations.about(world.bundles.of([promised]), buyer);
  const made = offer(world, talk, buyer, (promised.price.amount ?? 0) * 100);
  world.clock.turn({ seconds: 5 });
  expect([made.status, talk.messages.at(-1)?.kind]).toEqual(["rejected", "text"]);
});

test("whoever tries the app alone sees a purchase to its end", () => {
  const world = new World();
  const [buyer, seller] = [...world.people.values()] as [Person, Person];
  keepCompany(world, (person) => person !== buyer);
  const [listing] = world.listings.publishedBy(seller);
  if (!listing) throw new Error("There is nothing to buy");
  const bundle = world.bundles.of([listing]);
  const amounts = { purchaseAmount: 2000, shippingCost: 300, serviceFee: 100, paidFromWallet: 0 };
  const given = { bundle, buyer, delivery: "SHIPMENT", isAskedFor: false, ...amounts } as const;
  const order = openOrder(world, given, "payment_received");
  world.clock.turn({ minutes: 5 });
  expect(order.status).toBe("shipment_delivered");
  moveOrder(world, order, "shipment/reject");
  world.clock.turn({ minutes: 5 });
  expect(order.status).toBe("return_shipment_requested");
});
