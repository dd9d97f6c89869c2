import { expect, test } from "vitest";
import { keepCompany } from "./company.ts";
import { say } from "./conversations.ts";
import { offer } from "./offers.ts";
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
