import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import {
  ApiResponseException,
  InternetConnectionFailure,
  NetworkFailure,
} from "@/packages/zarnel_api/api_exception";
import { once } from "./once";

const request = {} as never;
const refusal = new ApiResponseException({
  request,
  response: { status: 422, body: { message: "refused" } } as never,
});
const mute = new ApiResponseException({
  request,
  response: { status: 409, body: {} } as never,
});
const tooMany = new ApiResponseException({
  request,
  response: { status: 429, body: { message: "Too many requests" } } as never,
});
const noAnswer = new NetworkFailure({ request });

/**
 * What becomes of a tap's request. One that is late is carried out only after somebody has looked, one that is
 * very late after the next look too. Nobody can look after one that leaves them blind.
 */
type Fate = Told | "lost" | "never arrives" | "late" | "very late" | "blind";
type Told = "answered" | "refused" | "refused mutely" | "done, but refused mutely";

/** Takes one thing, and refuses a second. */
class Shop {
  sales = 0;
  looks = 0;
  private looksUntilSale = 0;
  private isBlind = false;

  async buy(fate: Fate): Promise<string> {
    if (fate === "refused" || this.sales > 0) throw refusal;
    if (fate === "refused mutely") throw mute;
    if (fate === "late") this.looksUntilSale = 1;
    else if (fate === "very late") this.looksUntilSale = 2;
    else if (fate !== "never arrives") this.sales++;
    this.isBlind = fate === "blind";
    if (fate === "answered") return "sold";
    throw fate === "done, but refused mutely" ? mute : noAnswer;
  }

  async look() {
    this.looks++;
    if (this.isBlind) {
      this.isBlind = false;
      throw new Error("no telling");
    }
    const isSold = this.sales > 0;
    if (this.looksUntilSale > 0 && --this.looksUntilSale === 0) this.sales++;
    return isSold && { answer: "sold" };
  }
}

it.each<[Fate[], string[], number]>([
  [["answered"], ["sold"], 0],
  [["refused", "answered"], ["refused", "sold"], 0],
  [["refused mutely", "answered"], ["something_went_wrong", "sold"], 2],
  [["done, but refused mutely"], ["sold"], 1],
  [["lost"], ["sold"], 1],
  [["never arrives", "answered"], ["no_network_error", "sold"], 2],
  [["never arrives", "refused", "answered"], ["no_network_error", "refused", "sold"], 4],
  [["late", "answered"], ["no_network_error", "sold"], 2],
  [["very late", "answered"], ["no_network_error", "sold"], 3],
  [["blind", "answered"], ["outcome_unknown", "sold"], 2],
])("taps whose requests are %j tell %j, and one is carried out", async (fates, told, looks) => {
  const shop = new Shop();
  const buy = once(
    (fate: Fate) => shop.buy(fate),
    () => shop.look(),
  );
  const heard: string[] = [];
  for (const fate of fates) heard.push(await buy(fate).catch(({ message }) => message));
  expect(heard).toEqual(told);
  expect(shop).toMatchObject({ sales: 1, looks });
});

it("a payment that was tapped without a connection is told as not sent, and the next tap sends it", async () => {
  vi.stubGlobal("navigator", { onLine: false });
  const offline = new InternetConnectionFailure({ request });
  const look = vi.fn().mockRejectedValue(offline);
  const send = vi.fn().mockRejectedValueOnce(offline).mockRejectedValueOnce(offline);
  const pay = once(send.mockResolvedValue("sold"), look, { isPayment: true });
  await expect(pay()).rejects.toBe(offline);
  await expect(pay()).rejects.toBe(offline);
  vi.unstubAllGlobals();
  expect(await pay()).toBe("sold");
  expect(look).not.toHaveBeenCalled();
});

describe("payments", () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  /** A number is one whose answer is lost, and which the server carries out so many seconds later. */
  type Payment = "answered" | "refused" | "lost" | number;

  it.each<[Payment[], string[]]>([
    [
      ["lost", "refused"],
      ["outcome_unknown", "refused"],
    ],
    [
      ["lost", "refused", "refused", "answered"],
      ["outcome_unknown", "refused", "refused", "sold"],
    ],
    [
      ["lost", "refused", "lost", "refused", "answered"],
      ["outcome_unknown", "refused", "outcome_unknown", "refused", "sold"],
    ],
    [[10], ["sold"]],
    [
      [19, "answered"],
      ["outcome_unknown", "sold"],
    ],
    [
      ["lost", "refused", 19, "refused"],
      ["outcome_unknown", "refused", "outcome_unknown", "sold"],
    ],
    [
      ["lost", "refused", 5],
      ["outcome_unknown", "refused", "sold"],
    ],
  ])("that are %j are told as %j, and no second one is carried out", async (fates, told) => {
    let sales = 0;
    const send = async (fate: Payment) => {
      if (fate === "refused" || sales > 0) throw refusal;
      if (typeof fate === "number") setTimeout(() => sales++, fate * 1000);
      if (fate !== "answered") throw noAnswer;
      sales++;
      return "sold";
    };
    const pay = once(send, async () => sales > 0 && { answer: "sold" }, { isPayment: true });
    const heard: string[] = [];
    const tapping = (async () => {
      for (const fate of fates) heard.push(await pay(fate).catch(({ message }) => message));
    })();
    await vi.runAllTimersAsync();
    await tapping;
    expect(heard).toEqual(told);
    expect(sales).toBe(told.includes("sold") ? 1 : 0);
  });
});

describe("a slow server, which carries a request out after the app has given it up,", () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it.each([
    ["is waited for", [], ["sold"]],
    ["gets no second one", [new Error("no telling")], ["outcome_unknown", "sold"]],
    ["gets none either when it is asked too often", [tooMany], ["outcome_unknown", "sold"]],
  ])("%s", async (_, failures, told) => {
    let sales = 0;
    const send = vi.fn(async () => {
      setTimeout(() => sales++, 13_000);
      await new Promise((resolve) => setTimeout(resolve, 6_000));
      throw noAnswer;
    });
    const look = vi.fn(async () => sales > 0 && { answer: "sold" });
    for (const failure of failures) look.mockRejectedValueOnce(failure);
    const buy = once(send, look);
    const heard: string[] = [];
    const tapping = (async () => {
      for (const _tap of told) heard.push(await buy().catch(({ message }) => message));
    })();
    await vi.runAllTimersAsync();
    await tapping;
    expect(heard).toEqual(told);
    expect(send).toHaveBeenCalledTimes(1);
  });

  it.each([
    ["a payment", true, "sold"],
    ["anything else", false, "no_network_error"],
  ])(
    "that breaks the line at once is waited for by payments alone: %s",
    async (_, isPayment, told) => {
      let isSold = false;
      const send = async () => {
        setTimeout(() => (isSold = true), 8_000);
        throw noAnswer;
      };
      const look = vi.fn(async () => isSold && { answer: "sold" });
      if (isPayment) look.mockRejectedValueOnce(noAnswer); // The line is still broken.
      const outcome = once(send, look, { isPayment })().catch(({ message }) => message);
      await vi.runAllTimersAsync();
      expect(await outcome).toBe(told);
    },
  );

  it.each([
    ["never carries it out", async () => undefined],
    ["hangs altogether", () => new Promise<undefined>(() => {})],
  ])("that %s keeps nobody waiting, whatever the phone's clock says", async (_, lookUp) => {
    const send = vi.fn(async () => {
      if (send.mock.calls.length > 1) return "sold";
      await new Promise((resolve) => setTimeout(resolve, 12_000));
      throw noAnswer;
    });
    let isWell = false;
    const buy = once(send, () => (isWell ? Promise.resolve(undefined) : lookUp()));
    const tap = () => buy().catch(({ message }) => message);
    const first = tap();
    vi.setSystemTime(Date.now() - 3_600_000);
    await vi.advanceTimersByTimeAsync(17_000);
    expect(await Promise.race([first, "still waiting"])).toBe("outcome_unknown");
    isWell = true;
    const second = tap();
    await vi.runAllTimersAsync();
    expect(await second).toBe("sold");
  });
});
