import { expect, it } from "vitest";
import { unnamedPage } from "@/app/routing/unnamed_page";
import { Category } from "@/core/data/models/category";
import { User } from "@/core/data/models/user";
import { pageAddresses } from "./page_addresses";
import { openable, routes } from "./routes";

const addressOf = (name: string, args?: unknown) =>
  pageAddresses.getPathFromState?.({ routes: [{ name: "/" }, { name, params: { args } }] });

const opened = (address: string) => pageAddresses.getStateFromPath?.(address)?.routes.slice(1);

it.each([
  ["/favorites", undefined, "/favorites"],
  ["/favorites", { tab: 1 }, "/favorites?tab=1"],
  ["/order", { orderId: "a/../b", orderLite: {} }, "/order/a%2F..%2Fb"],
  ["/conversation", { conversation: { id: "7" } }, "/conversation/7"],
  ["/search", { category: new Category({ id: "3", name: "Cars" }) }, "/search?category=3"],
  [
    "/search",
    { seller: new User({ id: "9", name: "N" }), params: { sort: "price", q: "a&b" } },
    "/search?seller=9&sort=price&q=a%26b",
  ],
  // Secrets and outside links stay out of the browser's history.
  ["/reset_password", { token: "secret" }, "/reset_password"],
  ["/register", { email: "a@b.c", token: "t", verificationCode: "1" }, "/register"],
  ["/pdfview_page", { url: "https://elsewhere.example" }, "/pdfview_page"],
])("%s %j has the address %s", (name, args, address) => {
  expect(addressOf(name, args)).toBe(address);
});

it("gives each page an address of its own that leads back to it", () => {
  for (const name of Object.keys(routes)) {
    const address = routes[name as keyof typeof routes].address.replace(/:\w+/g, "1").split("?")[0];
    const names = opened(address as string)?.map((route) => route.name);
    expect(names, address).toEqual(name === "/" ? [] : [name]);
  }
});

it("lets a page without a name share the address of the one below", () => {
  const below = { name: "/order", params: { args: { orderId: "1" } } };
  const routes = [{ name: "/" }, below, { name: unnamedPage, params: { args: {} } }];
  expect(pageAddresses.getPathFromState?.({ routes })).toBe("/order/1");
});

it("reads back the texts of an address", () => {
  expect(opened("/order/a%2Fb?utm_source=mail")).toEqual([
    { name: "/order", params: { values: { orderId: "a/b" } } },
  ]);
  expect(opened("/order/%zz")).toEqual([]);
});

it.each([
  ["/sites/cy/password/reset/abc", "/reset_password", { token: "abc" }],
  ["/l/7", "/product", { id: "7" }],
  ["/sold-items/7", "/sold_product", { id: "7" }],
  ["/items?q=a%26b&price_min=5", "/search", { q: "a&b", price_min: "5" }],
  ["/users/9?sort=newest", "/search", { seller: "9", sort: "newest" }],
])("opens the page that the site's link %s is for", (link, name, values) => {
  expect(opened(link)).toEqual([{ name, params: { values } }]);
});

it.each([
  ["/order", { orderId: "1" }, "/order"],
  ["/order", {}, "/payments_overview"],
  ["/order", { orderId: "" }, "/payments_overview"],
  ["/review_refund_request", { orderId: "1" }, "/order"],
  ["/sold_product", {}, "/"],
  ["/transportation_request_creation", undefined, "/conversations"],
  ["/misspelt", undefined, "/"],
])("%s with %j opens %s", (name, args, page) => {
  expect(openable(name, args)).toBe(page);
});
