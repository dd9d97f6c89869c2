import { beforeEach, expect, it, vi } from "vitest";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { PrivacyConsent } from "@/core/data/models/privacy_consent";
import { storeConsent } from "@/core/data/stored_consent";
import { replaceServices, type Services } from "@/core/locator";
import { eventually } from "@/core/testing/eventually";
import { phone } from "@/platform/developer_choices";
import { Analytics } from "./analytics";

/** What the stand-ins of the measurement services were asked. */
const { requests } = phone;
const log = vi.fn();
const configureUserContext = vi.fn();

beforeEach(async () => {
  requests.length = 0;
  vi.clearAllMocks();
  replaceServices({ logger: { log, configureUserContext } } as unknown as Services);
  await storeConsent(PrivacyConsent.full);
});

const lamp = { item_id: "7", item_name: "Lamp", price: "12.5" };
const items = [lamp];
const asLogged = [{ ...lamp, price: 12.5 }];

it.each([
  [
    "view_item",
    { items, value: 12 },
    ["view_item", { currency: "EUR", value: 12, items: asLogged }],
  ],
  [
    "purchase",
    { items, value: "12.50", tax: "0", shipping: "0" },
    ["purchase", { value: 12.5, tax: 0, shipping: 0, items: asLogged }],
  ],
  ["level_up", { items, level: "abc" }, ["level_up", { level: 0 }]],
  ["sign_up", { items, sign_up_method: "email" }, ["sign_up", { method: "email" }]],
  ["constructor", { items, a: 1 }, ["constructor", { items, a: 1 }]],
])(
  "%s with items is logged as the service knows it, and may bring a message",
  (name, given, event) => {
    Analytics.logEvent(name, given);
    expect(requests).toEqual([
      { facility: "analytics", details: event },
      { facility: "in_app_message", details: [name] },
    ]);
  },
);

it("an event without items stays as it is, and brings no message", () => {
  Analytics.logEvent("level_up", { level: 5 });
  expect(requests).toEqual([{ facility: "analytics", details: ["level_up", { level: 5 }] }]);
});

it.each([
  ["purchase", { items, value: "12.50", shipping: "0" }],
  ["view_item", { items: [{ item_id: "7" }] }],
  ["view_item", { items, value: "12" }],
])("%s %j lacks something: it is dropped and reported", async (name, given) => {
  Analytics.logEvent(name, given);
  await eventually(() => expect(log).toHaveBeenCalledOnce());
  expect(log.mock.calls[0]?.[0]).toBe(`Firebase analytics issue for ${name}`);
  expect(requests).toEqual([]);
});

it("the social network gets a sum with each event, and lists as texts", async () => {
  Analytics.logFBEvent("seen", { ids: [1, 2] });
  Analytics.logFBEvent("bought", { value_to_sum: "7.5" });
  Analytics.logFBEvent("broken", { value_to_sum: "much" });
  expect(requests.map(({ details }) => details)).toEqual([
    ["seen", { ids: "[1,2]" }, 1],
    ["bought", { value_to_sum: "7.5" }, 7.5],
  ]);
  await eventually(() => expect(log).toHaveBeenCalledOnce());
});

it("the social network and error reports name nobody who didn't allow it, from that moment on", async () => {
  const detailsOf = (facility: string) =>
    requests.filter((request) => request.facility === facility).map(({ details }) => details);
  const choose = async (consent: PrivacyConsent) => {
    await storeConsent(consent);
    await Analytics.setUserConsent(consent);
    Analytics.logFBEvent("seen");
    Analytics.logD2Retention();
  };
  Analytics.setUser({ id: "7", email: "maria@zarnel.test" } as AuthenticatedUser);
  await choose(PrivacyConsent.initial);
  await choose(PrivacyConsent.initial.copyWith({ performance: true }));
  await choose(PrivacyConsent.initial.copyWith({ targeting: true }));

  const [nobody, maria] = [
    [null, ""],
    ["7", "maria@zarnel.test"],
  ];
  expect(detailsOf("app_events_user")).toEqual([maria, nobody, nobody, maria]);
  expect(detailsOf("app_events_allowed")).toEqual([[false], [false], [true]]);
  expect(detailsOf("app_event").map(([event]) => event)).toEqual([
    "seen",
    "fb_mobile_d2_retention",
  ]);
  expect(configureUserContext.mock.calls).toEqual([["7"], [undefined], ["7"], [undefined]]);
});
