import { beforeEach, describe, expect, it, vi } from "vitest";
import { UndecidedPayment } from "@/app/payment/undecided_payment";
import { BrowserConfig } from "@/core/data/models/browser_config";
import { PaymentProfile } from "@/core/data/models/payment_profile";
import { ShipmentDetails } from "@/core/data/models/shipment_details";
import { eventually } from "@/core/testing/eventually";
import { letTimeFly } from "@/core/testing/let_time_fly";
import { signInAs, startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import { parseNational } from "@/packages/phone_number/numbering_plans";
import type { Fault } from "../../../../marketplace/world/world";
import { eleni, herAddress, herLocker, herWallet, withPayPal, withWallet } from "../testing/eleni";
import { BuyItNowCubit } from "./buy_it_now_cubit";
import { buyItNowErrors } from "./buy_it_now_errors";
import type { BuyItNowState } from "./buy_it_now_state";
import { isNothingToBuy } from "./is_nothing_to_buy";

/** A kite for 10 € that anyone but its seller can buy. */
const adId = "1000040";
/** Boxing gloves that change hands in person. */
const meetingId = "1000043";

const marketplace = await startTestMarketplace();
const { repository } = startTestServices();

beforeEach(async () => {
  marketplace.world.reset();
  await signInAs("eleni");
});

const open = (id = adId, methods = withPayPal, hasPaymentProfile = false) =>
  new BuyItNowCubit({ adId: id, country: "GR", methods, hasPaymentProfile }, repository);

/** Eleni's checkout, filled in for a locker and PayPal. */
async function checkout(...given: Parameters<typeof open>) {
  const cubit = open(...given);
  await eventually(() => expect(cubit.state.isLoadingInProgress).toBe(false));
  cubit.updateBrowserConfig(new BrowserConfig({}));
  cubit.updateShipmentDetails(eleni);
  cubit.updateLockerDetails(herLocker);
  return cubit;
}

const ordersOfEleni = () => {
  const buyer = marketplace.world.people.withEmail("eleni@zarnel.test");
  return buyer ? marketplace.world.orders.of(buyer) : [];
};

const purchase = `/items/${adId}/buy`;

describe("a purchase", () => {
  it("is made once for two quick taps, at the price that was shown", async () => {
    const cubit = await checkout();
    const requests = vi.spyOn(globalThis, "fetch");
    const taps = [cubit.pay(), cubit.pay()];
    cubit.onCourierSelected("elta-post");
    await Promise.all(taps);
    const payments = requests.mock.calls.filter(
      ([url, init]) => init?.method === "POST" && String(url).endsWith(purchase),
    );
    requests.mockRestore();
    expect(payments).toHaveLength(1);
    expect(cubit.state.selectedCourierSlug).toBe("box-now");
    const [order, ...others] = ordersOfEleni();
    expect(others).toEqual([]);
    expect(cubit.state).toMatchObject({ orderId: order?.id, paymentInitiated: true });
    expect(order).toMatchObject({
      purchaseAmount: cubit.state.orderCosts?.purchaseAmount.finalCost,
      shippingCost: cubit.state.orderCosts?.shippingCost.finalCost,
      deliveryAddress: { point: { id: "box-1" } },
    });
  });

  it.each([
    ["box-now", 0],
    ["geniki-taxydromiki-gr", 500],
    ["elta-post", 1539],
  ])("with %s takes what the buyer saw, %i cents of it from the wallet", async (slug, balance) => {
    herWallet(marketplace).balance = balance;
    const cubit = await checkout();
    cubit.onCourierSelected(slug);
    cubit.updateShipmentDetails(herAddress);
    const seen = cubit.state.orderCosts;
    await cubit.pay();
    const {
      purchaseAmount = 0,
      shippingCost = 0,
      serviceFee = 0,
      ...order
    } = ordersOfEleni()[0] ?? {};
    expect(order).toMatchObject({ courier: { slug }, paidFromWallet: balance });
    expect(seen?.totalCostWalletCovered.finalCost).toBe(balance);
    expect(seen?.totalCostCardCovered.finalCost).toBe(
      purchaseAmount + shippingCost + serviceFee - balance,
    );
  });

  it.each<[string, Omit<Fault, "path" | "times">]>([
    ["half an answer", { answer: "half" }],
    ["an answer without the order", { without: ["order"] }],
    ["an answer without the outcome", { without: ["success"] }],
  ])("that the server made is found again after %s", async (_, fault) => {
    const cubit = await checkout();
    marketplace.world.fail({ path: purchase, method: "POST", times: 1, ...fault });
    await cubit.pay();
    expect(ordersOfEleni()).toHaveLength(1);
    expect(cubit.state).toMatchObject({
      orderId: ordersOfEleni()[0]?.id,
      paymentInitiated: true,
      isSubmitting: false,
    });
  });

  it.each<[string, Omit<Fault, "path" | "times">]>([
    ["a lost connection", { answer: "drop" }],
    ["nonsense", { answer: "nonsense" }],
    ["an error of the server", { status: 500 }],
  ])("that nobody made can be tried again after %s", async (_, fault) => {
    const cubit = await checkout();
    letTimeFly();
    marketplace.world.fail({ path: purchase, method: "POST", times: 1, ...fault });
    await cubit.pay();
    expect([ordersOfEleni(), cubit.state.orderId]).toEqual([[], undefined]);
    expect(cubit.state.error).toBeInstanceOf(UndecidedPayment);
    await cubit.pay();
    expect(cubit.state.orderId).toBe(ordersOfEleni()[0]?.id);
  });

  it("that nobody can tell of now is found by the next tap", async () => {
    const cubit = await checkout();
    letTimeFly();
    marketplace.world.fail({ path: purchase, method: "POST", answer: "half" });
    marketplace.world.fail({ path: `${purchase}/create`, status: 500, times: 100 });
    await cubit.pay();
    expect(cubit.state).toMatchObject({ paymentInitiated: false, isSubmitting: false });
    expect(cubit.state.error).toBeInstanceOf(UndecidedPayment);
    marketplace.world.faults = [];
    await cubit.pay();
    expect(cubit.state.orderId).toBe(ordersOfEleni()[0]?.id);
    expect(ordersOfEleni()).toHaveLength(1);
  });

  it("has not begun where the buyer was asked for the money of an order", async () => {
    const cubit = await checkout();
    const error = { order: { id: 7, status: "payment_requested" } };
    const code = "active_order_already_exists";
    marketplace.world.fail({ path: purchase, method: "POST", status: 409, code, error });
    await cubit.pay();
    expect(cubit.state).toMatchObject({ orderId: "7", paymentInitiated: false });
  });

  it.each([
    [409, "active_order_already_exists", { orderId: "7", paymentInitiated: true }],
    [422, "withdrawal_in_progress", { orderId: "7", paymentInitiated: false }],
    [403, "saa_required", { saaDetails: { actionChecksum: "sum" } }],
    [404, "not_available", { error: { failure: { code: "not_available" } } }],
    [422, "validation.failed", { errors: { phone: "Wrong" } }],
  ])("that is refused with %i %s leads on", async (status, code, outcome) => {
    const cubit = await checkout();
    const error = { order: { id: 7 }, action_checksum: "sum", errors: { phone: ["Wrong"] } };
    marketplace.world.fail({ path: purchase, method: "POST", times: 1, status, code, error });
    await cubit.pay();
    expect(cubit.state).toMatchObject(outcome);
    await cubit.setSaaAndPay(undefined); // The buyer thinks better of it.
    expect(ordersOfEleni()).toEqual([]);
  });

  it.each([
    [401, "{}", "stays"],
    [422, "", "stays"],
    [403, "<html>Forbidden</html>", "stays"],
    [403, '{"message":""}', "stays"],
    [429, '{"message":"Too many requests"}', "stays"],
    [200, '{"success":false}', "stays"],
    [404, '{"message":"It is sold"}', "closes"],
  ])("that is refused with %i %s is told at once, and the page %s", async (status, body, end) => {
    const cubit = await checkout();
    const send = globalThis.fetch;
    const answering = vi.spyOn(globalThis, "fetch").mockImplementation(async (url, init) => {
      const isPayment = init?.method === "POST" && String(url).endsWith(purchase);
      return isPayment ? new Response(body, { status }) : send(url, init);
    });
    await cubit.pay();
    answering.mockRestore();
    const { error } = cubit.state;
    expect(error?.isRefusal).toBe(true);
    expect(error && isNothingToBuy(error)).toBe(end === "closes");
    await cubit.pay();
    expect(ordersOfEleni()).toMatchObject([{ id: cubit.state.orderId }]);
  });

  it("isn't sent any more once its page is gone", async () => {
    const cubit = await checkout();
    const paying = cubit.pay();
    cubit.close();
    await paying;
    expect(ordersOfEleni()).toEqual([]);
  });

  it("leaves a payment profile alone that was there before", async () => {
    const before = await repository.createPartialPaymentProfile(
      PaymentProfile.empty.copyWith({ firstName: "Helen", lastName: "D" }),
    );
    const cubit = await checkout(adId, withPayPal, true);
    await cubit.pay();
    expect(cubit.state.paymentInitiated).toBe(true);
    expect(await repository.paymentProfile()).toEqual(before);
  });

  it("shows the new price when that has changed meanwhile, and asks again", async () => {
    const cubit = await checkout();
    cubit.onCourierSelected("geniki-taxydromiki-gr");
    const listing = marketplace.world.listings.get(adId);
    if (listing) Object.assign(listing, { price: { ...listing.price, amount: 12 } });
    await cubit.pay();
    expect([ordersOfEleni(), cubit.state.orderCosts?.purchaseAmount.finalCost]).toEqual([[], 1200]);
    await cubit.pay();
    expect(ordersOfEleni()).toMatchObject([
      { purchaseAmount: 1200, courier: { slug: "geniki-taxydromiki-gr" } },
    ]);
  });

  it("shows what is left to pay when the wallet doesn't cover it any more", async () => {
    const wallet = herWallet(marketplace);
    wallet.balance = 9000;
    const cubit = await checkout(adId, withWallet);
    expect(cubit.state.orderCosts?.totalCostCardCovered.finalCost).toBe(0);
    wallet.balance = 0;
    await cubit.pay();
    const { totalCost, totalCostCardCovered } = cubit.state.orderCosts ?? {};
    expect(totalCostCardCovered).toEqual(totalCost);
    expect(cubit.state.errors).toHaveProperty("payment_method");
  });
});

it("leads whoever has bought the listing to his order", async () => {
  const bought = await checkout();
  await bought.pay();
  const again = open();
  await eventually(() => expect(again.state.orderId).toBe(bought.state.orderId));
  expect(again.state).toMatchObject({ isLoadingInProgress: true, paymentInitiated: false });
});

describe("the form finds what is missing for", () => {
  const noAddress = ["address_line_1", "city", "postal_code"];
  let loaded: BuyItNowState;

  const wrongIn = (slug: string, details: object) => {
    const [cost] = loaded.costs?.couriers ?? [];
    const noPhone = { country: "GR", phone: parseNational("GR", "") };
    const state = loaded.copyWith({
      costs: loaded.costs?.copyWith({ couriers: cost ? [cost.copyWith({ slug })] : [] }),
      selectedCourierSlug: slug,
      shipmentDetails: new ShipmentDetails({ ...noPhone, ...details }),
      selectedBox: undefined,
    });
    return buyItNowErrors(state);
  };

  beforeEach(async () => {
    loaded = (await checkout()).state;
  });

  it.each<[string, object, readonly string[]]>([
    ["box-now", {}, ["first_name", "last_name", "phone", "locker_details"]],
    ["box-now-cy", { ...eleni, ...herAddress }, ["locker_details"]],
    ["speedy", { ...eleni, ...herAddress }, ["selected_speedy_office"]],
    ["elta-post", eleni, noAddress],
    ["elta-post", { ...eleni, ...herAddress }, []],
    ["a-new-post", eleni, noAddress],
    ["geniki-taxydromiki-gr", eleni, []],
  ])("%s", (slug, details, wrong) => expect(Object.keys(wrongIn(slug, details))).toEqual(wrong));

  it("a name of one letter and a number that isn't Greek", () => {
    const details = { ...eleni, firstName: "E", phone: parseNational("GR", "123") };
    expect(wrongIn("geniki-taxydromiki-gr", details)).toEqual({
      first_name: "requires_at_least_two_chars",
      phone: "invalid_phone",
    });
  });

  it("a meeting: the names alone", async () => {
    const meeting = await checkout(meetingId);
    meeting.updateShipmentDetails({ firstName: "", phone: parseNational("GR", "") });
    expect(buyItNowErrors(meeting.state)).toEqual({ first_name: "required" });
    meeting.updateShipmentDetails({ firstName: "Eleni" });
    await meeting.pay();
    expect(ordersOfEleni()[0]).toMatchObject({ delivery: "MEETING", shippingCost: 0 });
  });
});
