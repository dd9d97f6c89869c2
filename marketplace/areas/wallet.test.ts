import { expect, test } from "vitest";
import { found } from "../http/input.ts";
import { startTesting } from "../testing.ts";
import { endPayout, payOut } from "../world/wallets.ts";

const market = await startTesting();

const account = {
  iban: "GR16 0110 1250 0000 0001 2300 695",
  name: "Nikos Georgiou",
  address_line_1: "Ermou 1",
  city: "Athens",
  postal_code: "10563",
  country: "GR",
};

test("a first payout: bank account, quote, and the money arrives or comes back", async () => {
  const { world } = market;
  const wallet = world.wallets.of(market.person("nikos"));
  wallet.balance = 100_000;
  const accounts = "/payments/bank-accounts";
  const wrong = await market.call("nikos", "POST", accounts, { ...account, iban: "GR17 0110" });
  expect(wrong.body.error.errors).toHaveProperty("iban");
  // Nikos has no two-factor yet, but the code from the phone is all that the last step takes.
  const { bank_account } = (await market.callStrongly("nikos", "POST", accounts, account)).body;

  const quoted = `/payments/withdrawals/create?bank_account_id=${bank_account.id}&amount=60000`;
  const quote = (await market.call("nikos", "GET", quoted)).body;
  expect(quote).toMatchObject({
    withdrawal_total_amount: 60_000,
    withdrawal_total_fee: 1178,
    withdrawal_net_amount: 58_822,
    eligible_for_multiple_installments: true,
  });
  const form = { amount: 60_000, bank_account_id: bank_account.id, multiple_installments: true };
  const submit = (amount: number) =>
    market.call("nikos", "POST", "/payments/withdrawals", { ...form, amount });
  expect((await submit(999)).body.error.errors).toHaveProperty("amount");
  expect((await submit(100_001)).body.error.errors).toHaveProperty("amount");
  const answers = await Promise.all([submit(60_000), submit(60_000)]);
  expect(answers.map(({ status }) => status).toSorted()).toEqual([200, 422]);
  expect(wallet.balance).toBe(40_000);
  world.clock.turn({ days: 2 });
  const { withdrawal_orders: payouts } = (
    await market.call("nikos", "GET", "/payments/withdrawals")
  ).body;
  expect(payouts).toMatchObject([{ status: "successful", declared_amount: 60_000 }]);

  const { balance } = wallet;
  const { withdrawal_order: second } = (await submit(10_000)).body;
  expect(wallet.balance).toBe(balance - 10_000);
  endPayout(world, found(world.payouts, second.id), false);
  expect(wallet.balance).toBe(balance);
});

test("nobody is paid out who hasn't shown who he is", async () => {
  const names = { first_name: "Eleni", last_name: "Dimitriou" };
  const person = { ...names, nationality: "GR", country_of_residence: "GR" };
  const path = "/payments/profile";
  expect((await market.call("eleni", "GET", path)).status).toBe(404);
  const recipient = { first_name: "Ελένη", last_name: "Δημητρίου" };
  expect((await market.call("eleni", "POST", `${path}/partial`, recipient)).status).toBe(200);
  const complete = (birthday: string) =>
    market.call("eleni", "POST", `${path}/complete`, { ...person, birthday });
  const inGreek = { ...person, first_name: "Ελένη", birthday: "1990-03-07" };
  const refusedName = await market.call("eleni", "POST", `${path}/complete`, inGreek);
  expect(Object.keys(refusedName.body.error.errors)).toEqual(["first_name"]);
  expect((await complete("2020-01-01")).body.error.errors).toHaveProperty("birthday");
  expect((await complete("1990-03-07")).body.profile.is_complete).toBe(true);
  const refused = await market.call("eleni", "POST", "/payments/withdrawals", { amount: 1000 });
  expect([refused.status, refused.body.error.code]).toEqual([403, "no_kyc_doc_exists"]);

  const form = new FormData();
  form.set("front_page", new Blob([Buffer.from("ffd8ffe0", "hex")]), "front_page");
  const headers = { authorization: `Bearer ${market.tokenOf("eleni")}` };
  const sent = { method: "POST", headers, body: form };
  expect((await fetch(`${market.marketplace.url}/api/payments/kyc`, sent)).status).toBe(200);
  const status = async () =>
    (await market.call("eleni", "GET", "/payments/kyc/status")).body.kyc_status;
  expect(await status()).toBe("kyc_doc_pending_validation");
  market.world.clock.turn({ minutes: 3 });
  expect(await status()).toBe("kyc_doc_validated");
});

test("an account stays until its orders are over, and its money is out of the wallet", async () => {
  const { world } = market;
  const maria = market.person("maria");
  const remove = async (language = "en") => {
    const form = { password_confirmation: maria.password };
    return (await market.call("maria", "DELETE", "/me/terminate", form, { language })).body;
  };
  expect((await remove()).message).toMatch("order under way");
  world.orders.clear();
  const [account] = [...world.bankAccounts.values()];
  const payout = payOut(world, {
    account: found(world.bankAccounts, account?.id),
    amount: 1000,
    isInInstallments: false,
  });
  expect((await remove()).message).toMatch("withdrawal is on its way");
  endPayout(world, payout, true);
  expect((await remove()).message).toMatch("€ 40,00");
  expect((await remove("bg")).message).toMatch("портфейла");
  world.wallets.of(maria).balance = 999;
  expect(await remove()).toEqual({ success: true });
  expect(world.people.get(maria.id)).toBeUndefined();
});

test("a boost is ordered once, paid once and marks its listings", async () => {
  const { world } = market;
  const maria = market.person("maria");
  const listings = world.listings.publishedBy(maria).slice(0, 3);
  for (const listing of listings) listing.boostedUntil = undefined;
  const form = { package: "weeks_1", items: listings.map(({ id }) => ({ ad_id: id })) };
  const { costs } = (await market.call("maria", "POST", "/boosts/orders/create", form)).body;
  const { order } = (await market.call("maria", "POST", "/boosts/orders", form)).body;
  expect(order.total_cost).toBe(costs.total_cost);
  const again = await market.call("maria", "POST", "/boosts/orders", form);
  expect([again.status, again.body.error.order.id]).toEqual([409, order.id]);
  const pay = () => market.call("maria", "POST", `/boosts/orders/${order.id}/pay/mango-wallet`);
  const answers = await Promise.all([pay(), pay()]);
  expect(answers.map(({ status }) => status).toSorted()).toEqual([200, 412]);
  expect(world.wallets.of(maria).balance).toBe(5000 - order.total_cost);
  expect((await market.call("maria", "GET", "/boosts/orders/_pending")).status).toBe(204);
  expect(listings.every(({ boostedUntil }) => boostedUntil)).toBe(true);
  world.clock.turn({ days: 8 });
  expect(listings.some(({ boostedUntil }) => boostedUntil)).toBe(false);
});
