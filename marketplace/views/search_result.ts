import type { FastifyRequest } from "fastify";
import { pageOf } from "../http/paging.ts";
import { Search } from "../search/search.ts";
import type { Listing } from "../world/listings.ts";
import { placeWithId } from "../world/places.ts";
import { showListing } from "./listing_card.ts";
import { showPlace } from "./user.ts";

/** Plain pages of listings, without anything to refine them. */
export function showListings(request: FastifyRequest, listings: Listing[]) {
  const { items, paginator } = pageOf(request, listings);
  return {
    doc_count: listings.length,
    items: items.map((listing) => showListing(request, listing)),
    paginator,
  };
}

/** A search among listings, or only what was asked when there are none. */
export function searchFor(
  request: FastifyRequest,
  query: Readonly<Record<string, unknown>>,
  listings: Listing[] = [],
  /** The address of the site's page that shows the search. */
  address = `${request.base}/items`,
) {
  return new Search(listings, query, address, request.server.world.clock.now());
}

/** What a search among these listings finds, with all that refines it. */
export function showSearch(
  request: FastifyRequest,
  listings: Listing[],
  query: Readonly<Record<string, unknown>>,
  address?: string,
) {
  const search = searchFor(request, query, listings, address);
  const { q = "", place_id = "" } = search.query;
  const place = placeWithId(place_id) ?? request.person?.place;
  return {
    ...showListings(request, search.results),
    params: { q, sort: search.sort.value },
    sorts: search.sorts,
    filters: search.filters.flatMap((filter) => filter.show(search) ?? []),
    can_save: Object.keys(search.query).some((key) => key !== "sort"),
    saved_search: savedAs(request, search),
    web_url: search.addressWith({}),
    place: place && showPlace(place),
  };
}

function savedAs(request: FastifyRequest, search: Search): string | null {
  const own = [...request.server.world.savedSearches.values()].filter(
    ({ owner }) => owner === request.person,
  );
  const same = own.find(({ query }) => searchFor(request, query).identity === search.identity);
  return same?.id ?? null;
}
