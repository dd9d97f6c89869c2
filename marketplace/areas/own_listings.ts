/*
 * Lets sellers list, renew and delete their own listings. Lists are built by ownWith, which picks
 * the caller's listings by status, and mostly shaped by showPage. Routes that are given an id go
 * through ownListing before they change anything. Renewing and deleting act directly on the
 * listings in the shared world, so later requests see the result at once.
 */
import type { FastifyInstance, FastifyRequest } from "fastify";
import { signedIn } from "../http/caller.ts";
import { queryOf, type WithId } from "../http/input.ts";
import type { Text } from "../http/language.ts";
import { ownListing } from "../http/own.ts";
import { pageOf } from "../http/paging.ts";
import { relevance } from "../search/words.ts";
import { showCategory } from "../views/category.ts";
import { showListing } from "../views/listing_card.ts";
import { findCategory } from "../world/categories.ts";
import type { Listing } from "../world/listings.ts";

/**
 * Serves both as the keys of the grouped answer and as the default filter of the paged one.
 */
const disabled = ["paused", "pending", "hidden", "frozen"] as const;

export async function ownListings(server: FastifyInstance) {
  const { world } = server;

  const ownWith = (request: FastifyRequest, ...statuses: readonly string[]) => {
    const person = signedIn(request);
    return world.listings.which((each) => each.seller === person && statuses.includes(each.status));
  };

  const showPage = (request: FastifyRequest, listings: Listing[]) => {
    const { items, paginator } = pageOf(request, listings);
    // The count covers the whole list, not just the page shown. The paginator is false when
    // everything fits on one page.
    return {
      doc_count: listings.length,
      items: items.map((listing) => showListing(request, listing)),
      paginator: paginator.last_page > 1 && paginator,
    };
  };

  server.get("/api/me/items", async (request) => {
    const { status, keyword = "" } = queryOf(request);
    if (status === "disabled") {
      // One unpaged list per status. A status without listings keeps its key, with an empty list.
      const kinds = disabled.map((kind) => [
        kind,
        ownWith(request, kind).map((listing) => showListing(request, listing)),
      ]);
      return { disabled: Object.fromEntries(kinds) };
    }
    // The empty keyword goes through relevance as well, so that has to score above 0 for it, or
    // the list without a search would be empty.
    const active = ownWith(request, "published").filter((each) => relevance(keyword, each) > 0);
    const query = { status: "active", keyword: keyword || false };
    return { ads_reindexing: false, active: { ...showPage(request, active), query } };
  });

  server.get("/api/me/items/disabled", async (request) => {
    const { status } = queryOf(request);
    // A status in the query replaces the whole default set.
    return showPage(request, ownWith(request, ...(status ? [status] : disabled)));
  });

  // The new term counts from now and not from the old end: a listing with 5 days left gets 60
  // days, not 65.
  const renew = (listing: Listing) => {
    listing.status = "published";
    listing.publishedAt = world.clock.now();
    listing.expiresAt = world.clock.in({ days: 60 });
  };

  server.get("/api/items/extend", async (request) => {
    const soon = world.clock.in({ days: 7 });
    // Listings that end within 7 days are offered for renewal too, after those that have expired.
    // One that ends in exactly 7 days is not yet among them.
    const ending = ownWith(request, "published").filter(({ expiresAt }) => expiresAt < soon);
    return {
      ads: [...ownWith(request, "expired"), ...ending].map((listing) => ({
        ...showListing(request, listing),
        expires_at: listing.expiresAt.toISOString(),
        category: showCategory(listing.category),
      })),
    };
  });

  server.post("/api/items/extend", async (request) => {
    const { items } = request.body as { items?: unknown };
    const ids = Array.isArray(items) ? items : [];
    // The map looks up all the ids before the loop renews the first listing, so if ownListing
    // throws for one of them, none is renewed.
    for (const listing of ids.map((id) => ownListing(request, String(id)))) renew(listing);
    return { success: true };
  });

  server.get<WithId>("/api/items/:id/extend", async (request) => {
    const { category } = ownListing(request, request.params.id);
    // Siblings that have no children of their own, as alternatives to the current category. A top
    // category has no parent and so gets no alternatives.
    const near = category.parent?.children.filter(({ children }) => children.length === 0) ?? [];
    // The current category goes first, so cutting the list to four below can't drop it; at most
    // three siblings follow.
    const categories = [category, ...near.filter((each) => each !== category)];
    return {
      categories: categories.slice(0, 4).map((each) => showCategory(each)),
      default_category_id: category.id,
    };
  });

  server.post<WithId>("/api/items/:id/extend", async (request) => {
    const listing = ownListing(request, request.params.id);
    const { category } = request.body as { category?: string };
    // If no category is found for what was sent, the listing keeps the one it has.
    listing.category = findCategory(category) ?? listing.category;
    renew(listing);
    // The listing is renewed in place, so the "new" id is the one it had before.
    return { new_id: listing.id };
  });

  server.get<WithId>("/api/items/:id/remove", async (request) => {
    ownListing(request, request.params.id);
    return { reasons: { options: [reasons] } };
  });

  server.delete<WithId>("/api/items/:id", async (request) => {
    const { id } = ownListing(request, request.params.id);
    world.listings.delete(id);
    // The request's body, with the reason for leaving, survives just in this mail. The mail takes
    // a text in three languages, so the same line is given for each.
    const subject = `Listing ${id} deleted: ${JSON.stringify(request.body)}`;
    world.mail("feedback@zarnel.test", { en: subject, el: subject, bg: subject });
    return { success: true };
  });
}

const reasons: Record<string, Text> = {
  sold_here: { en: "Sold it on Zarnel", el: "Πουλήθηκε στο Zarnel", bg: "Продадено в Zarnel" },
  sold_elsewhere: { en: "Sold it elsewhere", el: "Πουλήθηκε αλλού", bg: "Продадено другаде" },
  keeping: { en: "Keeping it", el: "Θα το κρατήσω", bg: "Ще го задържа" },
  other: { en: "Another reason", el: "Άλλος λόγος", bg: "Друга причина" },
};
