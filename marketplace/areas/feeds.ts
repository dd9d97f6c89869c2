import type { FastifyInstance, FastifyRequest } from "fastify";
import { queryOf } from "../http/input.ts";
import { showCategory } from "../views/category.ts";
import { showListing, showPrice } from "../views/listing_card.ts";
import { photo } from "../views/photo.ts";
import { showListings } from "../views/search_result.ts";
import { showUser } from "../views/user.ts";
import { findCategory } from "../world/categories.ts";
import { isBoosted, type Listing } from "../world/listings.ts";
import { distance, placeWithId } from "../world/places.ts";

export async function feeds(server: FastifyInstance) {
  server.get("/api/items/trending", async (request) => {
    const interest = ({ views, favorites }: Listing) => views + 20 * favorites;
    return showListings(
      request,
      offered(request).sort((a, b) => interest(b) - interest(a)),
    );
  });

  server.get("/api/items/personal-feed", async (request) => {
    const { person } = request;
    const liked = [...(person?.favorites ?? [])].flatMap(
      (id) => server.world.listings.get(id) ?? [],
    );
    const categories = new Set(liked.slice(-20).map(({ category }) => category));
    const suits = ({ category, seller }: Listing) =>
      Number(categories.has(category)) + Number(person?.follows.has(seller.id) ?? false);
    return showListings(
      request,
      offered(request)
        .filter(({ seller }) => seller !== person)
        .sort((a, b) => suits(b) - suits(a)),
    );
  });

  server.get("/api/items/nearby", async (request) => {
    const place = placeWithId(queryOf(request).place_id ?? "") ?? request.person?.place;
    const nearby = offered(request);
    if (place) nearby.sort((a, b) => distance(place, a.place) - distance(place, b.place));
    return showListings(request, nearby);
  });

  server.get("/api/items/recently-sold", async (request) => {
    const sold = request.site.sold().slice(0, 12);
    return { items: sold.map((listing) => showListing(request, listing)) };
  });

  server.get<{ Params: { id: string } }>("/api/categories/:id/featured", async (request) => {
    const { limit, offset } = queryOf(request);
    const from = Number(offset) || 0;
    const featured = within(request, request.params.id).sort(
      (a, b) => Number(isBoosted(b)) - Number(isBoosted(a)),
    );
    const items = featured.slice(from, from + (Number(limit) || 4));
    return { items: items.map((listing) => showListing(request, listing)) };
  });

  server.get("/api/items/seller-feed", async (request) => {
    const { page = "1", inspire } = queryOf(request);
    const { person } = request;
    const updates = makeUpdates(request.site.published().filter(({ seller }) => seller !== person));
    const isFollowed = ({ seller }: Update) => person?.follows.has(seller.id) ?? false;
    const followed = updates.filter(isFollowed);
    const others = updates.filter((update) => !isFollowed(update));

    // Who follows nobody is shown everyone. Pages of inspiration continue those of followed sellers.
    const known = pagesOf(followed.length > 0 ? followed : others);
    const all = followed.length > 0 ? [...known, ...pagesOf(others)] : known;
    const number = Math.max(1, Number(page) || 1);
    const shown = inspire === "true" ? all[number - 1] : known[number - 1];
    const next = new URL(request.base + request.url);
    next.searchParams.set("page", String(number + 1));
    return {
      items: (shown ?? []).map((update) => showUpdate(request, update)),
      paginator: {
        current_page: number,
        last_page: known.length,
        per_page: updatesPerPage,
        next_page_url: number < known.length ? next.href : null,
      },
    };
  });
}

/** Everything published, in one category if the request names one. */
function offered(request: FastifyRequest): Listing[] {
  const { category_id } = queryOf(request);
  return category_id ? within(request, category_id) : request.site.published();
}

function within(request: FastifyRequest, categoryId: string): Listing[] {
  const category = findCategory(categoryId);
  return request.site
    .published()
    .filter((listing) => category && listing.category.lineage.includes(category));
}

/** One seller has added these to one category. */
type Update = Pick<Listing, "seller" | "category"> & { listings: [Listing, ...Listing[]] };

const updatesPerPage = 10;

/** The latest first, as the listings come. */
function makeUpdates(listings: Listing[]): Update[] {
  const updates = new Map<string, Update>();
  for (const listing of listings) {
    const category = listing.category.lineage[0] ?? listing.category;
    const key = `${listing.seller.id} ${category.id}`;
    const update = updates.get(key);
    if (update) update.listings.push(listing);
    else updates.set(key, { seller: listing.seller, category, listings: [listing] });
  }
  return [...updates.values()];
}

function pagesOf(updates: Update[]): Update[][] {
  const count = Math.ceil(updates.length / updatesPerPage);
  return Array.from({ length: count }, (_, page) =>
    updates.slice(page * updatesPerPage, (page + 1) * updatesPerPage),
  );
}

function showUpdate(request: FastifyRequest, { seller, category, listings }: Update) {
  const user = showUser(request, seller);
  return {
    user,
    category: showCategory(category),
    ads: listings.slice(0, 6).map((listing) => ({
      id: listing.id,
      title: listing.title.text,
      price_details: showPrice(listing),
      images: listing.photos.map((token) => photo(request, token)),
      is_favorite: request.person?.favorites.has(listing.id) ?? false,
      boosted: isBoosted(listing),
      seller: user,
    })),
    ads_count: listings.length,
    date: listings[0].publishedAt.toISOString(),
  };
}
