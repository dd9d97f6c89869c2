import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import { type Marketplace, startMarketplace } from "../server.ts";
import type { Listing } from "../world/listings.ts";

let marketplace: Marketplace;
let owner: string;
let stranger: string;

beforeAll(async () => {
  marketplace = await startMarketplace();
});
beforeEach(() => {
  marketplace.world.reset();
  owner = signIn("maria");
  stranger = signIn("eleni");
});
afterAll(() => marketplace.close());

async function call(method: string, path: string, token = "") {
  const headers = { "accept-language": "en", ...(token && { authorization: `Bearer ${token}` }) };
  const response = await fetch(`${marketplace.url}/sites/gr/api${path}`, { method, headers });
  return { status: response.status, body: await response.json() };
}

function signIn(name: string): string {
  const { people, accessTokens } = marketplace.world;
  const person = people.withEmail(`${name}@zarnel.test`);
  if (!person) throw new Error(`${name} has no account`);
  return accessTokens.issue(person.id);
}

function ownedIn(status: Listing["status"], reason?: string): string {
  const listing = [...marketplace.world.listings.values()].find(
    (each) =>
      each.seller.email === "maria@zarnel.test" &&
      each.status === status &&
      each.ruling?.reason === reason,
  );
  if (!listing) throw new Error(`Maria has no listing that is ${status} ${reason ?? ""}`);
  return listing.id;
}

test.each([
  ["published", undefined, 200],
  ["pending", undefined, 200],
  ["hidden", undefined, 200],
  ["frozen", undefined, 200],
  ["paused", "incorrect_category", 200],
  ["paused", "other", 200],
  ["expired", undefined, 404],
  ["sold", undefined, 404],
] as const)("a listing that is %s (%s) shows its owner why, others get %i", async (...row) => {
  const [status, reason, forOthers] = row;
  const path = `/items/${ownedIn(status, reason)}.json`;
  const own = await call("GET", path, owner);
  expect(own.body.item.status_details).toMatchObject({ status, ...(reason && { reason }) });
  expect(own.body.item).toMatchObject({ buyable: false, impressions_url: expect.any(String) });
  const others = await call("GET", path, stranger);
  expect(others.status).toBe(forOthers);
  if (forOthers === 200) {
    expect(others.body.item.status_details).toEqual({ status });
    expect(others.body.item.impressions_url).toBeNull();
  }
  const { body } = await call("GET", "/items?limit=100");
  const isFound = body.items.some(({ id }: { id: string }) => path.includes(id));
  if (status !== "published") expect(isFound).toBe(false);
});

test("only the owner hides a listing and publishes it again", async () => {
  const id = ownedIn("published");
  expect((await call("POST", `/items/${id}/hide`)).status).toBe(401);
  expect((await call("POST", `/items/${id}/hide`, stranger)).status).toBe(403);
  expect((await call("POST", "/items/0/hide", owner)).status).toBe(404);
  expect((await call("POST", `/items/${id}/hide`, owner)).status).toBe(200);
  expect(ownedIn("hidden")).toBeTruthy();
  expect((await call("GET", `/items/${id}.json`, owner)).body.item.status_details.status).toBe(
    "hidden",
  );
  expect((await call("POST", `/items/${id}/unhide`, owner)).status).toBe(200);
  expect((await call("POST", `/items/${ownedIn("sold")}/hide`, owner)).status).toBe(422);
  const moved = ownedIn("paused", "incorrect_category");
  await call("POST", `/items/${moved}/accept-admin-action`, owner);
  expect((await call("GET", `/items/${moved}.json`)).body.item.status_details).toEqual({
    status: "published",
  });
});

test.each([
  "/items/trending",
  "/items/personal-feed",
  "/items/nearby?place_id=gr-volos",
  "/items",
  "/me/favorites",
  "/items/seller-feed",
])("%s has three pages or more", async (path) => {
  const { body } = await call("GET", path, owner);
  expect(body.paginator.last_page).toBeGreaterThanOrEqual(3);
  const next = body.paginator.next_page_url.replace(`${marketplace.url}/sites/gr/api`, "");
  const second = await call("GET", next, owner);
  expect(second.body.paginator.current_page).toBe(2);
  expect(second.body.items).not.toEqual(body.items);
});

test("a saved search is its owner's alone", async () => {
  const { body } = await call("GET", "/me/searches?page=0&limit=36", owner);
  expect(body.paginator.next_page_url).toContain("page=2");
  const path = `/me/searches/${body.searches[0].id}`;
  expect((await call("GET", path, owner)).body.saved_search).toBe(body.searches[0].id);
  expect((await call("GET", path, stranger)).status).toBe(401);
  expect((await call("DELETE", path, stranger)).status).toBe(401);
});
