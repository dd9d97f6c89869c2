/*
 * Tests buying over HTTP against a market that is started once for this file, and looks into its
 * world to prepare and check things. A test usually lets choose find a listing and fill in the
 * form, adds a way to pay, posts both to the listing's path and then reads the order through
 * orderOf. Wallet balances, offers and the clock are set directly in the world.
 */
import { expect, test } from "vitest";
import { type Answer, startTesting } from "../testing.ts";
import { isForSale } from "../world/listings.ts";
import { conclude, offer } from "../world/offers.ts";
import type { Order } from "../world/orders.ts";

const market = await startTesting();

const buyer = {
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

/** Something that Nikos sells, and a purchase of it with the first courier. */
async function choose(name = "eleni") {
  // Only a listing that can be mailed has couriers to choose from, and it needs a price. Listings
  // for which this buyer has an active order are passed over, since a purchase of those would end
  // in a 409.
  const listing = market.world.listings
    .publishedBy(market.person("nikos"))
    .find(
      (each) =>
        each.canMail &&
        each.price.amount &&
        !market.world.orders.activeOf(market.person(name), [each]),
    );
  const path = `/items/${listing?.id}/buy`;
  const { costs } = (await market.call(name, "GET", `${path}/create`)).body;
  // Takes the first courier apart into its slug and its costs. The total goes back in the form
  // because the purchase is refused if it differs from what the server works out.
  const [{ slug, ...cost }] = costs.couriers;
  const form = { ...buyer, courier_slug: slug, total_cost: cost.total_cost };
  return { path, form, cost };
}

/** What the app does to pay with a new card: only the card provider gets its number. */
async function registerCard(name: string, number: string): Promise<string> {
  // Three steps: the marketplace opens a registration, the card number goes to the URL it names,
  // and the text that comes back is put into the registration. The result is the id of the card
  // or, if there is none, the provider's message, so a caller that expects a refusal can compare
  // it directly.
  const { body } = await market.call(name, "POST", "/payments/cards/registration", {});
  const data = await fetch(body.card_registration_url, {
    method: "POST",
    body: new URLSearchParams({
      accessKeyRef: body.access_key,
      data: body.preregistration_data,
      cardNumber: number,
      cardExpirationDate: "1239",
      cardCvx: "123",
    }),
  });
  const registration = await fetch(
    `${market.marketplace.url}/outside/cards/v2.01/zarnel/CardRegistrations/${body.id}`,
    {
      method: "PUT",
      body: new URLSearchParams({ RegistrationData: await data.text(), Id: body.id }),
    },
  );
  const { CardId, ResultMessage } = (await registration.json()) as Record<string, string>;
  return CardId || `${ResultMessage}`;
}

/**
 * Registers a new card on each call. Spread after the form, its members replace those of the same
 * name.
 */
const card = async (name: string, number: string) => ({
  browser_info: { javascript_enabled: true },
  payment_method: { name: "card", resource_id: await registerCard(name, number) },
});

const orderOf = ({ body }: Answer) => market.world.orders.get(body.order.id) as Order;

test("a card pays at once, and nobody pays for the same thing twice", async () => {
  const { path, form } = await choose();
  const purchase = { ...form, ...(await card("eleni", "4111111111111111")) };
  // Both purchases are sent before either is answered, so they compete for the same listing. Which
  // one wins is open, hence the sorting of the statuses here and of the answers below.
  const answers = await Promise.all([1, 2].map(() => market.call("eleni", "POST", path, purchase)));
  expect(answers.map(({ status }) => status).toSorted()).toEqual([200, 409]);
  const [paid, refused] = answers.toSorted((a, b) => a.status - b.status) as [Answer, Answer];
  expect(paid.body.success).toBe(true);
  expect(refused.body.error.order.id).toBe(paid.body.order.id);
  expect(orderOf(paid).status).toBe("order_requested");
  // Even opening the purchase again is refused, not just paying.
  const again = await market.call("eleni", "GET", `${path}/create`);
  expect([again.status, again.body.error.code]).toEqual([409, "active_order_already_exists"]);
});

test("what the wallet doesn't cover comes from the card, to the cent", async () => {
  const { path, form, cost } = await choose("maria");
  // One cent short on purpose: with a total of 1500 the wallet holds 1499, so it can't pay alone
  // and the card has to add 1.
  market.world.wallets.of(market.person("maria")).balance = cost.total_cost - 1;
  const isWallet = { payment_method: { name: "wallet", resource_id: null } };
  expect((await market.call("maria", "POST", path, { ...form, ...isWallet })).status).toBe(422);
  // One cent below the real total has to be refused as well, although the card would cover the
  // difference.
  const cheaper = { ...form, total_cost: form.total_cost - 1 };
  const saved = (await market.call("maria", "GET", "/payments/cards")).body.cards[0].id;
  const isCard = { payment_method: { name: "card", resource_id: saved } };
  expect((await market.call("maria", "POST", path, { ...cheaper, ...isCard })).status).toBe(422);
  const order = orderOf(await market.call("maria", "POST", path, { ...form, ...isCard }));
  // Also shows that the two refused tries took nothing from the wallet; otherwise less would have
  // been left to pay with.
  expect(order.paidFromWallet).toBe(cost.total_cost - 1);
  expect(market.world.wallets.of(order.buyer).balance).toBe(0);
});

test("who pays from the wallet alone confirms it with a code", async () => {
  const { path, form, cost } = await choose("maria");
  // Exactly the total, so no card is needed and the balance ends at 0.
  market.world.wallets.of(market.person("maria")).balance = cost.total_cost;
  const purchase = { ...form, payment_method: { name: "wallet", resource_id: null } };
  const refused = await market.call("maria", "POST", path, purchase);
  expect([refused.status, refused.body.error.code]).toEqual([403, "saa_required"]);
  // The same purchase again, now confirmed. It can only succeed if the refused try left no active
  // order, which would lead to a 409.
  const paid = await market.callStrongly("maria", "POST", path, purchase);
  expect(paid.body.success).toBe(true);
  expect(market.world.wallets.of(market.person("maria")).balance).toBe(0);
});

// Each row has the answer given on the bank's page, the status the order gets, and whether the
// result counts as a success.
test.each([
  ["confirm", "order_requested", true],
  ["refuse", "payment_attempt_failed", false],
])("the bank's page leads back: %s", async (answer, status, success) => {
  const { path, form } = await choose();
  const purchase = { ...form, ...(await card("eleni", "4000000000001000")) };
  const waiting = await market.call("eleni", "POST", path, purchase);
  const { redirect_url: page } = waiting.body;
  // The bank's page is served from another port than the marketplace, so the buyer really leaves
  // the site and has to be led back.
  expect(new URL(page).port).not.toBe(String(market.marketplace.port));
  // Without "manual" fetch would follow the redirect, and the location header checked below would
  // be out of reach.
  const left = await fetch(page, {
    method: "POST",
    body: new URLSearchParams({ answer }),
    redirect: "manual",
  });
  expect(left.headers.get("location")).toContain(market.marketplace.url);
  // The order is settled as soon as the bank's page is answered, before the app asks for the
  // result.
  expect(orderOf(waiting).status).toBe(status);
  const result = `/payments/orders/${waiting.body.order.id}/payment/determine-result`;
  expect((await market.call("eleni", "GET", result)).body.success).toBe(success);
});

test("what each courier has to know of the buyer, and no more", async () => {
  const { path, form } = await choose();
  const { costs } = (await market.call("eleni", "GET", `${path}/create`)).body;
  const person = { first_name: "Eleni", last_name: "Dimitriou", phone: "6941234567" };
  const { browser_info } = form;
  // Tries to buy with a name and a phone but no address or delivery point, and returns the names
  // of the fields that were refused. An accepted purchase has no error and gives an empty list.
  const missing = async (slug: string) => {
    const { total_cost } = costs.couriers.find((each: { slug: string }) => each.slug === slug);
    const purchase = { ...person, browser_info, courier_slug: slug, total_cost };
    const payment = { payment_method: { name: "paypal" } };
    const { body } = await market.call("eleni", "POST", path, { ...purchase, ...payment });
    return Object.keys(body.error?.errors ?? {});
  };
  expect(await missing("box-now")).toEqual(["delivery_point_id"]);
  expect(await missing("elta-post")).toContain("address_line_1");
  // The accepted purchase comes last: it leaves an order behind, and another try on this path may
  // no longer get as far as the check of the fields.
  expect(await missing("geniki-taxydromiki-gr")).toEqual([]);
});

test("an accepted offer is the price", async () => {
  const { world, person } = market;
  const { path, form } = await choose();
  // "/items/7/buy" splits into an empty text, "items", "7" and "buy"; the first two are skipped.
  const [, , id] = path.split("/");
  const listing = world.listings.get(String(id));
  if (!listing) throw new Error("There is nothing to buy");
  const [seller, bidder] = [person("nikos"), person("eleni")];
  const talk = world.conversations.about(world.bundles.of([listing]), bidder);
  const asking = `/bundles/${talk.bundle.id}/payment-request/create?buyer_id=${bidder.id}`;
  const fixedPrice = async () =>
    (await market.call("nikos", "GET", asking)).body.form_values.default_purchase_amount;
  expect(await fixedPrice()).toBeNull();
  // The bidder offers 1234 cents in the conversation about this bundle and the seller accepts.
  // From then on the seller's payment request and the buyer's costs both have to show 1234.
  conclude(world, offer(world, talk, bidder, 1234), seller, "accepted");
  expect(await fixedPrice()).toBe(1234);
  const { costs } = (await market.call("eleni", "GET", `${path}/create`)).body;
  expect(costs.purchase_amount).toBe(1234);
  // The form still has the total from before the offer, so it is refused in spite of a good card.
  const atTheOldPrice = { ...form, ...(await card("eleni", "4111111111111111")) };
  expect((await market.call("eleni", "POST", path, atTheOldPrice)).status).toBe(422);
});

test("what is handed over in person needs no address and no courier", async () => {
  // Without mailing there is a single entry among the couriers, and its total has no shipping in
  // it. Phone and address are left out of the form below to show that they aren't asked for.
  const [listing] = market.world.listings.which((each) => isForSale(each) && !each.canMail);
  const path = `/items/${listing?.id}/buy`;
  const { costs } = (await market.call("eleni", "GET", `${path}/create`)).body;
  const [{ slug: courier_slug, total_cost }] = costs.couriers;
  const { first_name, last_name } = buyer;
  const payment = await card("eleni", "4111111111111111");
  const form = { first_name, last_name, courier_slug, total_cost, ...payment };
  expect(orderOf(await market.call("eleni", "POST", path, form)).delivery).toBe("MEETING");
});

test("a refused payment is tried again with another card, until one is paid", async () => {
  const { path, form } = await choose();
  const refusedCard = await card("eleni", "4000000000003006");
  const refused = await market.call("eleni", "POST", path, { ...form, ...refusedCard });
  expect(refused.body.success).toBe(false);
  const retry = `/payments/orders/${refused.body.order.id}/payment-failed/retry`;
  const good = await card("eleni", "4111111111111111");
  expect((await market.call("eleni", "POST", retry, good)).body.success).toBe(true);
  // Once paid, the order takes no further try, not even with the card that has just worked.
  expect((await market.call("eleni", "POST", retry, good)).status).toBe(412);
});

test("while a payment is under way nobody can say what becomes of it", async () => {
  const { path, form } = await choose();
  const late = await card("eleni", "4000000000004004");
  // Not awaited: this call stays open while the payment is under way, and is only answered after
  // the clock has been turned below.
  const answer = market.call("eleni", "POST", path, { ...form, ...late });
  const found = () => market.call("eleni", "GET", `${path}/create`);
  // The purchase may not have reached the server yet, so this asks until the order exists and
  // blocks a second one.
  await expect.poll(async () => (await found()).status).toBe(409);
  const { id } = (await found()).body.error.order;
  const result = `/payments/orders/${id}/payment/determine-result`;
  // The exact comparison matters: there must be no "success" member, neither true nor false, while
  // the outcome is open.
  expect((await market.call("eleni", "GET", result)).body).toEqual({ order: { id } });
  market.world.clock.turn({ seconds: 20 });
  expect((await answer).body.success).toBe(true);
});

test("the card provider refuses what it can't read", async () => {
  expect(await registerCard("eleni", "4000000000005001")).toBe("The card was refused");
  expect(await registerCard("eleni", "4111111111111112")).toBe("Wrong data");
  // Neither try may leave a card in the world, which is expected to hold just one.
  expect(market.world.cards.size).toBe(1);
});
