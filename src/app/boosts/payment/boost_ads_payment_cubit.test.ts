import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { ChangeStream } from "@/core/data/change_stream";
import { BoostedAdsOrder } from "@/core/data/models/boosts";
import { MoneyAmount } from "@/core/data/models/money_amount";
import type { Product } from "@/core/data/models/product";
import { Wallet } from "@/core/data/models/wallet";
import type { AdBoostedUpdate } from "@/core/data/repository/changes";
import { eventually } from "@/core/testing/eventually";
import { ApiResponseException, asResponseException } from "@/packages/zarnel_api/api_exception";
import { BoostAdsPaymentCubit } from "./boost_ads_payment_cubit";
import { paymentArea } from "./payment_area";

const listing = (id: string) => ({
  id,
  title: id,
  image: "",
  price_details: { type: { name: "fixed", label: "" } },
});

const order = (status = "payment_pending_authorization", id = "7") =>
  BoostedAdsOrder.fromJson({
    id,
    status,
    vat_rate: "0.24",
    total_cost: 1240,
    created_at: "2030-01-01T10:00:00Z",
    package: "weeks_1",
    items: ["a", "b"].map((ad) => ({
      id: ad,
      package: "weeks_1",
      vat_rate: 0.24,
      ad: listing(ad),
    })),
  });

function refusal(status: number, body: object) {
  const { request } = asResponseException(undefined);
  const response = { status, body } as ApiResponseException["response"];
  return new ApiResponseException({ request, response });
}

async function opened({
  status = "payment_pending_authorization",
  pending = async (): Promise<BoostedAdsOrder | undefined> => order("payment_attempt_failed"),
  pay = async (): Promise<true> => true,
  sheet = async () => "Authorised",
  cancel = async () => {},
  isBoosted = false,
} = {}) {
  const adBoostedUpdates = new ChangeStream<AdBoostedUpdate>();
  const boosted: string[] = [];
  adBoostedUpdates.subscribe(({ listingId }) => void boosted.push(listingId));
  const repository = {
    adBoostedUpdates,
    cancelAdsBoostOrder: vi.fn(cancel),
    fetchWallet: async () =>
      new Wallet({ balance: MoneyAmount.fromCents(5000), withdrawalInProgress: false }),
    getAdBoostPaymentMethods: async () => ({ paymentMethods: [] }),
    getBoostPendingOrder: vi.fn(pending),
    getProduct: async () => ({ boosted: isBoosted }) as Product,
    payAdBoostWithWallet: vi.fn(pay),
  };
  const cubit = new BoostAdsPaymentCubit(order(status), {
    hasWallet: true,
    repository,
    openSheet: sheet,
  });
  await eventually(() => expect(cubit.state.isInitializing).toBe(false));
  const told: string[] = [];
  cubit.stream.subscribe(({ errorMessage }) => errorMessage && told.push(errorMessage));
  return { cubit, repository, boosted, told };
}

const nothingPending = async () => undefined;
const failing = (error: unknown) => async () => {
  throw error;
};
const offline = failing(refusal(500, {}));
const timeOut = failing(asResponseException(undefined));

describe("The end of the payment provider's sheet", () => {
  it.each([
    ["Authorised", "nothing", { completedPayment: true }, 0],
    ["Cancelled", "methods", {}, 1],
    ["Error", "methods", {}, 1],
    ["PAYMENT_ERROR", "methods", {}, 1],
    ["Refused", "methods", {}, 1],
    ["PAYMENT_CANCELLED", "methods", {}, 0],
    ["Pending", "methods", {}, 1],
    ["Received", "methods", {}, 1],
    ["constructor", "methods", {}, 1],
  ])("%s", async (code, area, state, lookUps) => {
    const { cubit, repository, boosted } = await opened({ sheet: async () => code });
    await cubit.payByCard();
    expect(paymentArea(cubit.state)).toBe(area);
    expect(cubit.state).toMatchObject({ completedPayment: false, isOrderGone: false, ...state });
    expect(repository.getBoostPendingOrder).toHaveBeenCalledTimes(lookUps);
    expect(boosted).toEqual(code === "Authorised" ? ["a", "b"] : []);
  });

  it.each(["Refused", "Pending"])("%s, when the order isn't to be paid any more", async (code) => {
    const { cubit } = await opened({ sheet: async () => code, pending: nothingPending });
    await cubit.payByCard();
    expect(cubit.state.isOrderGone).toBe(true);
  });
});

describe("A payment from the wallet", () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  /** What became of it is looked for as long as it can come. */
  async function payWithWallet(cubit: BoostAdsPaymentCubit) {
    const paying = cubit.payWithWallet();
    await vi.advanceTimersByTimeAsync(20_000);
    await paying;
  }

  it.each([
    ["that is refused", failing(refusal(422, { message: "No", error: { code: "x" } })), "No"],
    ["that the answer denies", failing(refusal(200, { success: false })), "something_went_wrong"],
  ])("%s can be tried again, and shows what the wallet holds now", async (_, pay, errorMessage) => {
    const { cubit, repository, boosted, told } = await opened({ pay });
    const emptied = new Wallet({ balance: MoneyAmount.zero, withdrawalInProgress: false });
    repository.fetchWallet = async () => emptied;
    await payWithWallet(cubit);
    expect(cubit.state.wallet).toBe(emptied);
    expect(told).toEqual([errorMessage]);
    expect(paymentArea(cubit.state)).toBe("methods");
    expect(boosted).toEqual([]);
  });

  it.each([
    ["cancelled", false, { isOrderGone: true, completedPayment: false }],
    ["paid", true, { isOrderGone: false, completedPayment: true }],
  ])(
    "that is refused, since another phone has %s the order, is no error",
    async (_, isBoosted, end) => {
      const pay = failing(refusal(412, { message: "Too late", error: { code: "x" } }));
      const { cubit, told } = await opened({ pay, pending: nothingPending, isBoosted });
      await payWithWallet(cubit);
      expect(cubit.state).toMatchObject({ ...end, isPaymentInProgress: false });
      expect(told).toEqual([]);
    },
  );

  it.each([
    ["is still to be paid", undefined, "retry", false],
    ["isn't among those to be paid", nothingPending, "nothing", true],
    ["can't be looked up", offline, "retry", false],
  ])("without an answer, when the order %s", async (_, pending, area, isOrderGone) => {
    const { cubit } = await opened({ pay: timeOut, pending });
    await payWithWallet(cubit);
    expect(paymentArea(cubit.state)).toBe(area);
    expect(cubit.state).toMatchObject({ isOrderGone, completedPayment: false });
    expect(cubit.state.isPaymentInProgress).toBe(false);
  });

  it("without an answer is told as paid when the listing is boosted since", async () => {
    const { cubit, boosted, told } = await opened({
      pay: timeOut,
      pending: nothingPending,
      isBoosted: true,
    });
    await payWithWallet(cubit);
    expect(cubit.state).toMatchObject({ completedPayment: true, isOrderGone: false });
    expect(boosted).toEqual(["a", "b"]);
    expect(told).toEqual([]);
  });

  it("is in progress while what became of it is looked up", async () => {
    const { cubit, repository } = await opened({
      pay: timeOut,
      pending: () => new Promise(() => {}),
    });
    void cubit.payWithWallet();
    await eventually(() => expect(repository.getBoostPendingOrder).toHaveBeenCalled());
    expect(paymentArea(cubit.state)).toBe("paying");
  });

  it("asks again what became of it before anything else is offered", async () => {
    const { cubit, repository } = await opened({ pay: timeOut, pending: offline });
    await payWithWallet(cubit);
    await payWithWallet(cubit);
    expect(repository.payAdBoostWithWallet).toHaveBeenCalledTimes(1);
    repository.getBoostPendingOrder.mockImplementation(nothingPending);
    await cubit.initialPaymentMethods();
    expect(cubit.state.isOrderGone).toBe(true);
  });

  it("runs once, and keeps the order from being cancelled meanwhile", async () => {
    const { cubit, repository } = await opened();
    const paying = [cubit.payWithWallet(), cubit.payWithWallet(), cubit.cancelOrder()];
    await Promise.all(paying);
    expect(repository.payAdBoostWithWallet).toHaveBeenCalledTimes(1);
    expect(repository.cancelAdsBoostOrder).not.toHaveBeenCalled();
  });
});

it.each(["Refused", "Pending"])("An order can turn out paid after %s", async (code) => {
  const pending = async () => order("payment_received");
  const { cubit, boosted } = await opened({ sheet: async () => code, pending });
  await cubit.payByCard();
  expect(cubit.state.completedPayment).toBe(true);
  expect(boosted).toEqual(["a", "b"]);
});

describe("A cancellation", () => {
  const refused = failing(refusal(422, { message: "No", error: { code: "x" } }));

  it.each([
    ["that is refused", refused, undefined, {}],
    ["that is refused, when the order is gone", refused, nothingPending, { isOrderGone: true }],
    ["without an answer, when the order is still there", timeOut, undefined, {}],
    ["without an answer, when the order can't be looked up", timeOut, offline, {}],
    ["without an answer, when it is gone", timeOut, nothingPending, { isOrderCancelled: true }],
    ["without an answer, when it was paid", timeOut, nothingPending, { isOrderGone: true }, true],
  ])("%s", async (_, cancel, pending, end, isBoosted = false) => {
    const { cubit, told } = await opened({ cancel, pending, isBoosted });
    await cubit.cancelOrder();
    const open = { isOrderCancelled: undefined, isOrderGone: false, isCancelInProgress: false };
    expect(cubit.state).toMatchObject({ ...open, ...end });
    expect(told).toHaveLength(Object.keys(end).length === 0 ? 1 : 0);
  });

  it("that was carried out unnoticed is found by the next tap", async () => {
    const { cubit, repository } = await opened({ cancel: timeOut, pending: offline });
    await cubit.cancelOrder();
    repository.getBoostPendingOrder.mockImplementation(nothingPending);
    await cubit.cancelOrder();
    expect(cubit.state.isOrderCancelled).toBe(true);
    expect(repository.cancelAdsBoostOrder).toHaveBeenCalledTimes(1);
  });
});

it.each([
  ["payment_pending_provider_action", "atProvider"],
  ["unexpected_error_occured", "unexpected"],
  ["payment_received", "nothing"],
  ["payment_attempt_failed", "methods"],
  ["anything else", "methods"],
])("an order with the status %s", async (status, area) => {
  const { cubit } = await opened({ status });
  expect(paymentArea(cubit.state)).toBe(area);
  expect(cubit.state.completedPayment).toBe(status === "payment_received");
});
