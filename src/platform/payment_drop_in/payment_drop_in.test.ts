import { afterAll, afterEach, beforeAll, expect, it, vi } from "vitest";
import { startTesting } from "../../../marketplace/testing";
import { phone } from "../developer_choices";
import { postToMarketplace } from "./drop_in_message";
import { openDropIn } from "./index";

let market: Awaited<ReturnType<typeof startTesting>>;

beforeAll(async () => {
  market = await startTesting();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});
afterAll(() => {
  phone.forget();
  return market.marketplace.close();
});

it("pays for a boost as the buyer decides in the provider's sheet", async () => {
  const { marketplace, world, person, call } = market;
  const [listing] = world.listings.publishedBy(person("maria"));
  const form = { package: "weeks_1", items: [{ ad_id: listing?.id }] };
  const { order } = (await call("maria", "POST", "/boosts/orders", form)).body;
  const pay = () =>
    openDropIn({
      paymentMethods: "{}",
      additionalData: {},
      baseUrl: `${marketplace.url}/api/boosts/orders/${order.id}/`,
      clientKey: "client",
      publicKey: "public",
      amount: String(order.total_cost),
      countryCode: "GR",
      languageLocale: "en",
      lineItem: { id: order.id, description: "Zarnel" },
      environment: "TEST",
      headers: { Authorization: `Bearer ${world.accessTokens.issue(person("maria").id)}` },
      shopperReference: order.id,
      merchantIdentifier: "merchant",
    });
  const isPending = async () =>
    (await call("maria", "GET", "/boosts/orders/_pending")).status === 200;

  phone.choose({ payment: "Cancelled" });
  expect(await pay()).toBe("Cancelled");
  expect(await isPending()).toBe(true);

  phone.choose({ payment: "Authorised" });
  expect(await pay()).toBe("Authorised");
  expect(await isPending()).toBe(false);
  await expect(pay()).rejects.toMatchObject({ name: "PlatformException" });
});

it("doesn't wait forever for the marketplace", async () => {
  vi.useFakeTimers();
  vi.stubGlobal("fetch", (_: string, { signal }: RequestInit) => {
    return new Promise((_, reject) => signal?.addEventListener("abort", reject));
  });
  const answer = postToMarketplace({ baseUrl: "https://silent.example/", headers: {} }, "", {});
  const givenUp = expect(answer).rejects.toBeDefined();
  await vi.advanceTimersByTimeAsync(12_000);
  await givenUp;
});
