import { expect, test } from "vitest";
import { startTesting } from "../testing.ts";
import type { Listing } from "../world/listings.ts";

const market = await startTesting();

const [owner, stranger, visitor] = ["maria", "eleni", undefined];

function ownedIn(status: Listing["status"], reason?: string): string {
  const listing = [...market.world.listings.values()].find(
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
  const own = await market.call(owner, "GET", path);
  expect(own.body.item.status_details).toMatchObject({ status, ...(reason && { reason }) });
  expect(own.body.item).toMatchObject({ buyable: false, impressions_url: expect.any(String) });
  const others = await market.call(stranger, "GET", path);
  expect(others.status).toBe(forOthers);
  if (forOthers === 200) {
    expect(others.body.item.status_details).toEqual({ status });
    expect(others.body.item.impressions_url).toBeNull();
  }
  const { body } = await market.call(visitor, "GET", "/items?limit=100");
  const isFound = body.items.some(({ id }: { id: string }) => path.includes(id));
  if (status !== "published") expect(isFound).toBe(false);
});

test("only the owner hides a listing and publishes it again", async () => {
  const id = ownedIn("published");
  expect((await market.call(visitor, "POST", `/items/${id}/hide`)).status).toBe(401);
  expect((await market.call(stranger, "POST", `/items/${id}/hide`)).status).toBe(403);
  expect((await market.call(owner, "POST", "/items/0/hide")).status).toBe(404);
  expect((await market.call(owner, "POST", `/items/${id}/hide`)).status).toBe(200);
  expect(
    (await market.call(owner, "GET", `/items/${id}.json`)).body.item.status_details.status,
  ).toBe("hidden");
  expect((await market.call(owner, "POST", `/items/${id}/unhide`)).status).toBe(200);
  expect((await market.call(owner, "POST", `/items/${ownedIn("sold")}/hide`)).status).toBe(422);
  const moved = ownedIn("paused", "incorrect_category");
  await market.call(owner, "POST", `/items/${moved}/accept-admin-action`);
  expect(
    (await market.call(visitor, "GET", `/items/${moved}.json`)).body.item.status_details,
  ).toEqual({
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
  const { body } = await market.call(owner, "GET", path);
  expect(body.paginator.last_page).toBeGreaterThanOrEqual(3);
  const next = body.paginator.next_page_url.replace(`${market.marketplace.url}/sites/gr/api`, "");
  const second = await market.call(owner, "GET", next);
  expect(second.body.paginator.current_page).toBe(2);
  expect(second.body.items).not.toEqual(body.items);
});

test("a saved search is its owner's alone", async () => {
  const { body } = await market.call(owner, "GET", "/me/searches?page=0&limit=36");
  expect(body.paginator.next_page_url).toContain("page=2");
  const path = `/me/searches/${body.searches[0].id}`;
  expect((await market.call(owner, "GET", path)).body.saved_search).toBe(body.searches[0].id);
  expect((await market.call(stranger, "GET", path)).status).toBe(401);
  expect((await market.call(stranger, "DELETE", path)).status).toBe(401);
});

test("what is sold or over leaves the favourites", async () => {
  const { world } = market;
  const mine = async () =>
    (await market.call("eleni", "GET", "/me/favorites")).body.items.map(
      ({ id }: { id: string }) => id,
    );
  const [kept, sold, expired] = world.listings.publishedBy(market.person("nikos"));
  if (!kept || !sold || !expired) throw new Error("Nikos has too little");
  for (const { id } of [kept, sold, expired])
    await market.call("eleni", "POST", `/me/favorites/${id}`);
  sold.status = "sold";
  expired.status = "expired";
  expect(await mine()).toEqual([kept.id]);
});

test("a new title leaves the couriers as they were, on every site", async () => {
  const { world } = market;
  const listing = world.listings.publishedBy(market.person(owner)).find(({ canMail }) => canMail);
  const path = `/items/${listing?.id}`;
  const { data } = (await market.call(owner, "GET", `${path}/edit`)).body;
  const couriersOn = async (site: string) =>
    (
      await market.call(stranger, "GET", `${path}.json`, undefined, { site })
    ).body.item.couriers.map(({ slug }: { slug: string }) => slug);
  const before = [await couriersOn("gr"), await couriersOn("cy")];
  const changed = {
    ...data,
    ...data.metadata,
    title: "Another title",
    price: Number(data.price),
    place_id: data.place.id,
    category: data.category.id,
    images: data.images.map(({ token }: { token: string }) => token),
  };
  expect((await market.call(owner, "PUT", path, changed)).status).toBe(200);
  expect([await couriersOn("gr"), await couriersOn("cy")]).toEqual(before);
  await market.call(owner, "PUT", path, { ...changed, couriers: ["elta-post"] });
  expect(await couriersOn("gr")).toEqual(["elta-post"]);
});
