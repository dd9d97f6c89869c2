/*
 * Plays two orders from payment request to their end over HTTP, with Nikos as the seller and Maria
 * as the buyer. Both tests get a paid order from sell, which returns its path, and send their
 * further calls below that path. They share one market, started when the module loads, so what the
 * first test changes is still there for the second. The calls inside a test build on each other
 * and can't be reordered.
 */
import { expect, test } from "vitest";
import { type Answer, startTesting } from "../testing.ts";

const market = await startTesting();

const address = {
  first_name: "Eleni",
  last_name: "Dimitriou",
  phone: "6941234567",
  phone_country: "GR",
  address_line_1: "Ermou 1",
  city: "Athens",
  postal_code: "10563",
  country: "GR",
  delivery_point_id: "1",
  browser_info: { javascript_enabled: true },
};

/** Nikos asks Maria to pay for something, and she does. */
async function sell(form: object): Promise<string> {
  const { world } = market;
  const [maria, nikos] = [market.person("maria"), market.person("nikos")];
  // Skips listings for which Maria already has an active order, since asking her to pay for one of
  // those again is refused. This is what lets sell run more than once on the same market.
  const [listing] = world.listings
    .publishedBy(nikos)
    .filter((each) => !world.orders.activeOf(maria, [each]));
  if (!listing) throw new Error("There is nothing to buy");
  const { id } = world.bundles.of([listing]);
  const path = `/bundles/${id}/payment-request`;
  const { body } = await market.call("nikos", "GET", `${path}/create?buyer_id=${maria.id}`);
  expect(body.buyer).toMatchObject({ id: maria.id, last_seen_country: "GR" });
  // The form is spread last, so a test can override the buyer or the amount. The default of 2000
  // cents is well above the smallest amount that may be asked for.
  const request = { buyer_id: maria.id, purchase_amount: 2000, ...form };
  const asked = await market.call("nikos", "POST", path, request);
  expect(asked.body.conversation.last_message.type).toBe("payment_request");
  // The first request has opened an order, so the very same request now has to meet a conflict.
  expect((await market.call("nikos", "POST", path, request)).status).toBe(409);

  const orderId = asked.body.conversation.last_message.body.order_id;
  const order = `/payments/orders/${orderId}`;
  const costs = (await market.call("maria", "GET", `${order}/payment/create`)).body;
  const [card] = (await market.call("maria", "GET", "/payments/cards")).body.cards;
  const payment = { ...address, payment_method: { name: "card", resource_id: card.id } };
  const accept = () => market.call("maria", "POST", `${order}/payment-request/accept`, payment);
  // Both calls are started before either is awaited, to prove that a double tap pays once. The
  // statuses are sorted because either call may win.
  const answers = await Promise.all([accept(), accept()]);
  expect(answers.map(({ status }) => status).toSorted()).toEqual([200, 412]);
  const { wallets } = world;
  // Counts from a balance of 5000, so Maria has to have exactly that in her wallet whenever sell
  // is called.
  expect(wallets.of(maria).balance).toBe(5000 - costs.total_cost_wallet_covered);
  return order;
}

/**
 * Names of the fields that were refused. An answer without an error gives an empty list, so a
 * comparison with a field name fails on an unexpected success.
 */
const tellsFault = ({ body }: Answer) => Object.keys(body.error?.errors ?? {});

test("what was sent by post is sent back, and both learn where it is", async () => {
  const order = await sell({ delivery_method: "SHIPMENT", courier_id: "13", shipping_cost: 400 });
  const shown = async () => (await market.call("maria", "GET", order)).body.order;
  const act = (name: string, move: string, body?: object) =>
    market.call(name, "POST", `${order}/${move}`, body);

  // The seller is credited the price and the postage he named himself: 2000 + 400 = 2400.
  expect(await shown()).toMatchObject({ voucher_mode: "MANUAL", seller_credited_amount: 2400 });
  // Spaces alone have to count as an empty tracking number.
  const blank = await act("nikos", "parcels/ship", { tracking_number: "  " });
  expect(tellsFault(blank)).toEqual(["tracking_number"]);
  expect((await act("nikos", "parcels/ship", { tracking_number: "ZR123456" })).status).toBe(200);
  // A number can still be corrected after shipping, and the buyer has to see the new one.
  await act("nikos", "shipment/update-shipment-info", { tracking_number: "ZR654321" });
  expect((await shown()).shipment_parcel).toMatchObject({ tracking_number: "ZR654321" });
  expect((await act("maria", "shipment/claim")).status).toBe(200);
  // An empty and an overlong message are both refused, and neither may move the order on: the
  // proper rejection after them still has to succeed.
  expect(tellsFault(await act("maria", "shipment/reject", { message: "" }))).toEqual(["message"]);
  const long = { message: "a".repeat(5000) };
  expect(tellsFault(await act("maria", "shipment/reject", long))).toEqual(["message"]);
  expect((await act("maria", "shipment/reject", { message: "It's broken" })).status).toBe(200);
  const { refund_request } = (await market.call("nikos", "GET", `${order}/refund-request`)).body;
  expect(refund_request.message).toBe("It's broken");
  expect((await act("nikos", "refund-request/approve", address)).status).toBe(200);
  const { couriers } = (await market.call("maria", "GET", `${order}/return-parcels/create`)).body;
  // Takes the first courier that the form offers, so the test doesn't depend on a certain id for
  // the way back.
  const back = { tracking_number: "RT123456", courier_id: couriers[0].id };
  expect((await act("maria", "return-parcels/ship", back)).status).toBe(200);
  expect((await act("nikos", "return/claim")).status).toBe(200);
  expect((await act("nikos", "return/approve")).body.success).toBe(true);
  expect((await shown()).status).toBe("partial_refund_issued");
});

test("a courier's voucher, and what the two say of each other afterwards", async () => {
  const order = await sell({ delivery_method: "SHIPMENT", courier_id: "11" });
  // The order's id is the last part of its path. The control call and the review need it by itself
  // in their bodies.
  const id = order.split("/").at(-1);
  const voucher = `${order}/parcels/issue-voucher`;
  const form = (await market.call("nikos", "GET", `${voucher}/create`)).body.form_fields;
  expect(form.compartment_size.required).toBe(true);
  // The address alone is not enough, in line with the form that has just marked the compartment
  // size as required.
  expect(tellsFault(await market.call("nikos", "POST", voucher, address))).toEqual([
    "compartment_size",
  ]);
  await market.call("nikos", "POST", voucher, { ...address, compartment_size: "small" });
  const parcel = (await market.call("nikos", "GET", order)).body.order.shipment_parcel;
  // A voucher exists by now, but no courier has collected the parcel yet.
  expect(parcel.has_started).toBe(false);
  expect(await (await fetch(parcel.voucher_url)).text()).toContain(parcel.tracking_number);
  // One more character in the signature makes it wrong, and the label must then answer as if it
  // weren't there.
  expect((await fetch(parcel.voucher_url.replace("signature=", "signature=0"))).status).toBe(404);

  // Courier moves come from neither person, so they go to the control address. They are awaited
  // one by one because a parcel is collected before it is delivered.
  for (const move of ["collect", "deliver"]) {
    await fetch(`${market.marketplace.url}/_control/order`, {
      method: "POST",
      headers: { "content-type": "application/json" },
      body: JSON.stringify({ id, move }),
    });
  }
  await market.call("maria", "POST", `${order}/shipment/approve`);
  const review = { user_review_request: id, rating: 2, negative_options: ["late"] };
  expect((await market.call("maria", "POST", "/me/reviews", review)).status).toBe(200);
  // An order can be reviewed once by the buyer; the repeat fails its precondition.
  expect((await market.call("maria", "POST", "/me/reviews", review)).status).toBe(412);
  // Read after the review is posted, because destructuring copies the number and an earlier copy
  // would miss the new review.
  const { id: seller, reviewCount } = market.person("nikos");
  const { reviews, ratingGroups } = (await market.call("maria", "GET", `/users/${seller}/reviews`))
    .body;
  expect(reviews[0]).toMatchObject({ rating: 2, options: { negative: [{ value: "late" }] } });
  // The groups by rating have to add up to the person's review count. The reduce has no starting
  // value, so it would throw if there were no groups.
  const all = Object.values(ratingGroups as Record<string, number>);
  expect(all.reduce((sum, count) => sum + count)).toBe(reviewCount);
});
