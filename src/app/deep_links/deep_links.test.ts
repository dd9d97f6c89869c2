import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from "vitest";
import { countsVisits, isCampaignSite, isOwnSite } from "@/app/environment/site_hosts";
import type { NotificationsState } from "@/app/session/notifications_bloc";
import { ChangeStream } from "@/core/data/change_stream";
import { eventually } from "@/core/testing/eventually";
import { processorTime } from "@/core/testing/processor_time";
import { observeBlocs } from "@/packages/bloc/observer";
import { phone } from "@/platform/developer_choices";
import {
  CheckForInitialLink,
  DeepLinkBloc,
  type DeepLinkState,
  HandleUri,
  repeatLastLink,
} from "./deep_link_bloc";
import { destinationOf } from "./destinations";

const leadsTo = (link: string) => {
  const found = destinationOf(new URL(link, "https://www.zarnel.gr"));
  if (typeof found !== "object") return found;
  const values = new URLSearchParams(found.values as Record<string, string>);
  return `${found.page}?${decodeURIComponent(String(values))}`.replace(/\?$/, "");
};

it.each([
  ["zarnel://items/123", "/product?id=123"],
  ["/items/123", "/product?id=123"],
  ["/l/123/a/b", "/product?id=123"],
  ["/items/123/buy", "/buy_it_now?adId=123"],
  ["/items/123/extend", "/renew?adId=123&fromDeepLink=true"],
  ["/items/extend", "/renew_multiple"],
  ["/items/create", "/sell"],
  ["/items?q=shoes", "/search?q=shoes"],
  ["/items?q=new?&sort=price", "/search?q=new?&sort=price"],
  ["/users/7?seller=8&q=shoes", "/search?seller=7&q=shoes"],
  ["/browse/cars/x?category=bikes", "/search?category=bikes"],
  ["/browse/cars", "nowhere"],
  ["/categories", "nowhere"],
  ["/payments/orders", "/payments_overview?tabIndex=1"],
  ["/payments/orders/77", "/order?orderId=77"],
  ["/user/items/boosts/create-order?package=weeks_1&items=", "/boosted_ads"],
  [
    "/user/items/boosts/create-order?package=weeks_1&items=a,b",
    "/boost_ads_overview_page?selected_package=weeks_1&boostable_ads=a,b",
  ],
  ["/user/items?status=disabled", "/manage_ads?tab=disabled"],
  ["/user/items", "/manage_ads?tab=active"],
  ["/user/items/disabled?status=sold", "nowhere"],
  ["/password/reset", "nowhere"],
  ["/register/complete", "/login"],
  ["/sites/gr/l/7", "/product?id=7"],
  ["/items/1%2F..%2Fme", "/product?id=1/../me"], // one id, which is sent as one
  ["/", "home"],
  ["/about", undefined],
])("%s leads to %s", (link, page) => {
  expect(leadsTo(link)).toBe(page);
});

it("leads on without the blanks around a link's pieces, however many there are", () => {
  const blanks = "%20".repeat(100_000);
  const time = processorTime(() =>
    expect(leadsTo(`/items/${blanks}1${blanks}2${blanks}/`)).toMatch(/^\/product\?id=1\++2$/),
  );
  expect(time).toBeLessThan(1_000);
});

it("knows the hosts of the sites, and no look-alikes", () => {
  expect(
    ["zarnel.gr", "www.zarnel.cy", "evilzarnel.gr", "zarnel.gr.evil.example"].map(isOwnSite),
  ).toEqual([true, true, false, false]);
  expect(["summer.zarnel.gr", "www.zarnel.gr"].map(isCampaignSite)).toEqual([true, false]);
  expect(["url123.zarnel.gr", "support.zarnel.gr", "www.zarnel.gr"].map(countsVisits)).toEqual([
    false,
    false,
    true,
  ]);
});

/** What needs no server has happened by then. */
const settle = () => new Promise((resolve) => setTimeout(resolve));

let host: Server;
let address: string;
let states: string[];
let bloc: DeepLinkBloc;
let openSite: () => Promise<void>;
let create: (Container?: typeof DeepLinkBloc) => DeepLinkBloc;
const errors: string[] = [];
const trackVisit = vi.fn(async () => {});

/** A host that counts clicks: "/to/N" needs N steps to the site, by relative addresses. */
beforeAll(async () => {
  host = createServer((request, answer) => {
    const steps = Number(request.url?.split("/").at(-1));
    const location = steps > 0 ? `./${steps - 1}` : "https://www.zarnel.gr/items/7";
    answer.writeHead(302, { location }).end();
  });
  await new Promise<void>((resolve) => host.listen(0, resolve));
  address = `http://127.0.0.1:${(host.address() as AddressInfo).port}`;
  observeBlocs({ onError: (_, error) => errors.push(String(error)) });
});
afterAll(() => {
  observeBlocs({});
  host.close();
});

afterEach(() => {
  vi.useRealTimers();
  bloc.close();
});
beforeEach(async () => {
  const notifications = {
    stream: new ChangeStream<NotificationsState>(),
    takeOpenedMessage: () => undefined,
  };
  const ask = vi.fn();
  const repository = {
    trackVisit,
    getUserDetails: ask,
    getSavedSearchResult: ask,
    getConversation: ask,
  };
  const session = { isSignedIn: async () => false };
  create = (Container = DeepLinkBloc) => new Container(notifications as never, session, repository);
  openSite = async () => {
    bloc = create();
    states = [];
    bloc.stream.subscribe((state: DeepLinkState & { destination?: { page: string } }) =>
      states.push(state.destination?.page ?? state.constructor.name),
    );
    bloc.add(new CheckForInitialLink());
    await settle();
  };
  await openSite();
});

it("follows a link that counts clicks to the site's page, also within the pause between links", async () => {
  phone.openLink(`${address}/to/3`);
  phone.openLink("https://www.zarnel.gr/items/8"); // the same tap, told twice
  await eventually(() => expect(states).toEqual(["DeepLinkLoading", "/product"]));
  expect(trackVisit).toHaveBeenLastCalledWith("https://www.zarnel.gr/items/7");
});

it("goes on with a link that was on its way when the language changed, and only with that", async () => {
  phone.openLink(`${address}/to/3`);
  bloc.close();
  await openSite();
  await eventually(() => expect(states.at(-1)).toBe("/product"));
  bloc.close();
  await openSite();
  expect(states).toEqual([]);
});

it("keeps a link that is tapped before the first start's question is answered, also for another site", async () => {
  bloc.close();
  bloc = create();
  phone.openLink("https://www.zarnel.gr/items/7");
  bloc.close();
  await openSite();
  expect(states).toEqual(["DeepLinkLoading", "/product"]);
});

it("leads to a link's page again when another language is chosen there", async () => {
  phone.openLink("https://www.zarnel.gr/items/7");
  await eventually(() => expect(states).toEqual(["DeepLinkLoading", "/product"]));
  repeatLastLink();
  bloc.close();
  await openSite();
  expect(states).toEqual(["DeepLinkLoading", "/product"]);
});

it("keeps the link of an advertisement for the next site when the language changes meanwhile", async () => {
  vi.resetModules(); // the app starts anew
  const links = await import("./deep_link_bloc");
  const { phone: newPhone } = await import("@/platform/developer_choices");
  newPhone.choose({ deferredLink: "https://www.zarnel.gr/items/9" });
  const openNext = () => {
    bloc.close();
    bloc = create(links.DeepLinkBloc);
    bloc.add(new links.CheckForInitialLink());
  };
  openNext();
  bloc.close();
  await settle();
  openNext();
  await settle();
  expect(bloc.state).toMatchObject({ destination: { page: "/product" } });
  openNext();
  await settle();
  expect(bloc.state).toBeInstanceOf(links.InitialDeepLinkState);
  newPhone.forget();
});

it("opens a campaign's page each time its address is tapped", async () => {
  vi.useFakeTimers();
  phone.openLink("https://summer.zarnel.gr");
  await vi.advanceTimersByTimeAsync(200); // sooner would be the same tap
  phone.openLink("https://summer.zarnel.gr");
  expect(states).toEqual(["OpenInWebview", "OpenInWebview"]);
});

it("gives up after ten steps, and a newer link holds", async () => {
  phone.openLink(`${address}/to/30`);
  await eventually(() => expect(errors.join()).toContain("exceeded 10 redirects limit"));
  expect(states).toEqual(["DeepLinkLoading"]);
});

it("keeps the tokens of links out of the log", () => {
  for (const path of ["password/reset/secret", "register/confirm/secret?x=1"]) {
    expect(String(new HandleUri(new URL(`https://www.zarnel.gr/${path}`)))).not.toContain("secret");
  }
});
