import { beforeEach, describe, expect, it } from "vitest";
import { UndecidedPayment } from "@/app/payment/undecided_payment";
import { BrowserConfig } from "@/core/data/models/browser_config";
import { eventually } from "@/core/testing/eventually";
import { letTimeFly } from "@/core/testing/let_time_fly";
import { signInAs, startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import { parseNational } from "@/packages/phone_number/numbering_plans";
import type { Fault } from "../../../../marketplace/world/world";
import { eleni, herAddress, herLocker, herWallet, withPayPal, withWallet } from "../testing/eleni";
import { AcceptPaymentCubit } from "./accept_payment_cubit";
import { errorsOfStep } from "./errors_of_step";
import { RetryPaymentCubit } from "./retry_payment_cubit";

const marketplace = await startTestMarketplace();
const { repository } = startTestServices();

beforeEach(async () => {
  marketplace.world.reset();
  await signInAs("eleni");
});

/** Eleni still has to pay for something that Nikos sells. Gives the order's id. */
async function owe(details: object): Promise<string> {
  const people = { buyer: "eleni@zarnel.test", seller: "nikos@zarnel.test", isAskedFor: true };
  const answer = await fetch(`${marketplace.url}/_control/orders`, {
    method: "POST",
    headers: { "content-type": "application/json" },
    body: JSON.stringify({ ...people, ...details }),
  });
  return (await answer.json()).ids[0];
}

const statusOf = (id: string) => marketplace.world.orders.get(id)?.status;

async function accept(courier?: string) {
  const order = await repository.fetchOrder(await owe({ courier }));
  const given = { order, address: undefined, country: "GR", hasPaymentProfile: false };
  const cubit = new AcceptPaymentCubit({ ...given, methods: withPayPal }, repository);
  cubit.updateBrowserConfig(new BrowserConfig({}));
  return cubit;
}

const details = { ...eleni, ...herAddress };

describe("what a seller asked for", () => {
  it.each([
    [undefined, ["paymentOverview"]],
    ["elta-post", ["shippingDetails", "paymentOverview"]],
    ["box-now", ["shippingDetails", "courierServiceSelection", "paymentOverview"]],
  ])("is paid in steps with %s", async (courier, steps) => {
    const cubit = await accept(courier);
    const seen: string[] = [cubit.state.step];
    cubit.updateShipmentDetails(details);
    while (cubit.state.step !== "paymentOverview") {
      if (cubit.state.step === "courierServiceSelection") {
        await cubit.goToNextStep(); // stays without a locker
        cubit.selectBoxNowBox(herLocker);
      }
      await Promise.all([cubit.goToNextStep(), cubit.goToNextStep()]);
      seen.push(cubit.state.step);
    }
    expect(seen).toEqual(steps);
    await eventually(() => expect(cubit.state.paymentDetails).toBeDefined());
    await cubit.pay();
    expect(cubit.state.paymentInitiated).toBe(true);
    expect(statusOf(cubit.state.order.id)).toBe("payment_pending_authorization");
  });

  it("makes a payment profile, which a name that is corrected on this page reaches too", async () => {
    const cubit = await accept("elta-post");
    cubit.updateShipmentDetails({ ...details, firstName: "Elnei" });
    await cubit.goToNextStep();
    cubit.goToPreviousStep();
    cubit.updateShipmentDetails({ firstName: "Eleni" });
    await cubit.goToNextStep();
    const { firstName, lastName } = await repository.paymentProfile();
    expect([firstName, lastName, cubit.state.step]).toEqual([
      "Eleni",
      "Dimitriou",
      "paymentOverview",
    ]);
  });

  it.each([
    ["nothing", {}, ["address_line_1", "city", "postal_code", "name", "surname", "phone"]],
    ["a name that was removed", { ...details, firstName: "" }, ["name"]],
    ["a wrong postal code", { ...details, postalCode: "0123" }, ["postal_code"]],
    ["a wrong number", { ...details, phone: parseNational("GR", "12") }, ["phone"]],
    ["all that is needed", details, []],
  ])("isn't sent to %s, unless it is complete", async (_, typed, wrong) => {
    const cubit = await accept("elta-post");
    cubit.updateShipmentDetails(typed);
    expect(Object.keys(errorsOfStep(cubit.state))).toEqual(wrong);
  });
});

describe("paying again", () => {
  async function retry(methods = withPayPal) {
    const id = await owe({ courier: "elta-post", moves: ["refuse"] });
    const cubit = new RetryPaymentCubit(id, methods, repository);
    await eventually(() => expect(cubit.state.isInitiating).toBe(false));
    cubit.updateBrowserConfig(new BrowserConfig({}));
    return { id, cubit };
  }

  it("shows what is left to pay when the wallet doesn't cover it any more", async () => {
    const wallet = herWallet(marketplace);
    wallet.balance = 100_000;
    const { cubit } = await retry(withWallet);
    expect(cubit.state.paymentDetails?.totalCostCardCovered.finalCost).toBe(0);
    wallet.balance = 0;
    await cubit.pay();
    const { totalCost, totalCostCardCovered } = cubit.state.paymentDetails ?? {};
    expect(totalCostCardCovered).toEqual(totalCost);
    expect(cubit.state.error).toBeDefined();
  });

  it("shows what the order costs, whatever the answer about the next payment lacks", async () => {
    const { id, cubit } = await retry();
    marketplace.world.fail({
      path: `/payments/orders/${id}/payment-failed/create`,
      without: ["shipping_cost"],
    });
    await cubit.fetchOrder();
    expect(cubit.state.costs?.shippingCost.finalCost).toBe(
      marketplace.world.orders.get(id)?.shippingCost,
    );
  });

  it.each([
    ["this order", (id: string) => id, true],
    ["another one, which isn't this one's", () => "7", false],
  ])("finds that the server has a payment of %s", async (_, named, isPaid) => {
    const { id, cubit } = await retry();
    marketplace.world.fail({
      path: `/payments/orders/${id}/payment-failed/retry`,
      status: 409,
      code: "active_order_already_exists",
      error: { order: { id: named(id) } },
    });
    await cubit.pay();
    expect(cubit.state.paymentInitiated).toBe(isPaid);
    expect(cubit.state.error === undefined).toBe(isPaid);
  });

  it("can't tell without an answer about the order either", async () => {
    const { id, cubit } = await retry();
    marketplace.world.fail({ path: `/payments/orders/${id}/payment-failed/retry`, answer: "half" });
    marketplace.world.fail({ path: `/payments/orders/${id}`, status: 500, times: 100 });
    letTimeFly();
    await cubit.pay();
    expect(cubit.state.error).toBeInstanceOf(UndecidedPayment);
    marketplace.world.faults = [];
    await cubit.pay(); // which the server refuses, as it has the payment
    expect(cubit.state).toMatchObject({ paymentInitiated: true, error: undefined });
  });

  it.each<[string, Omit<Fault, "path" | "times">, boolean]>([
    ["half an answer", { answer: "half" }, true],
    ["a lost connection", { answer: "drop" }, false],
    ["an error of the server", { status: 500 }, false],
  ])("finds out after %s what became of it", async (_, fault, isPaid) => {
    const { id, cubit } = await retry();
    const path = `/payments/orders/${id}/payment-failed/retry`;
    marketplace.world.fail({ path, times: 1, ...fault });
    letTimeFly();
    await cubit.pay();
    expect([cubit.state.paymentInitiated, cubit.state.isSubmitting]).toEqual([isPaid, false]);
    await cubit.pay(); // The buyer taps again. In any case the order is paid once.
    expect(cubit.state.paymentInitiated).toBe(true);
    expect(statusOf(id)).toBe("payment_pending_authorization");
  });
});
