import { randomUUID } from "node:crypto";
import type { FastifyInstance, FastifyRequest } from "fastify";
import { signedIn } from "../http/caller.ts";
import { fieldsOf, found, queryOf, type WithId } from "../http/input.ts";
import { pageOf } from "../http/paging.ts";
import { invalid, Refusal, required } from "../http/refusal.ts";
import type { Query } from "../search/filter.ts";
import { searchFor, showSearch } from "../views/search_result.ts";
import { findCategory } from "../world/categories.ts";

export async function search(server: FastifyInstance) {
  server.get("/api/items", async (request) =>
    showSearch(request, request.site.published(), queryOf(request)),
  );

  server.get<WithId>("/api/users/:id/items", async (request) => {
    const seller = found(server.world.people, request.params.id);
    const own = server.world.listings.publishedBy(seller);
    return {
      ...showSearch(request, own, queryOf(request), `${request.base}/users/${seller.id}`),
      // Several of a seller's things can be asked for in one offer.
      is_bundle_enabled: own.filter(({ allowsBids }) => allowsBids).length > 1,
    };
  });

  server.get("/api/me/searches", async (request) => {
    const person = signedIn(request);
    const own = [...server.world.savedSearches.values()].filter(({ owner }) => owner === person);
    const { items, paginator } = pageOf(request, own.reverse());
    const searches = items.map(({ id, name, query }) => ({
      id,
      name,
      url: searchFor(request, query).addressWith({}),
    }));
    return { doc_count: own.length, searches, paginator };
  });

  server.post("/api/me/searches", async (request) => {
    const owner = signedIn(request);
    const { query } = searchFor(request, fieldsOf(request));
    const id = randomUUID();
    server.world.savedSearches.set(id, { id, owner, name: nameOf(request, query), query });
    return { id };
  });

  server.get<WithId>("/api/me/searches/:id", async (request) => {
    const { id, query } = ownSearch(request);
    const result = showSearch(request, request.site.published(), query);
    return { ...result, can_save: true, saved_search: id };
  });

  server.put<WithId>("/api/me/searches/:id", async (request) => {
    const saved = ownSearch(request);
    const name = fieldsOf(request).name?.trim();
    if (!name) throw invalid({ name: required });
    saved.name = name;
    return { success: true };
  });

  server.delete<WithId>("/api/me/searches/:id", async (request) => {
    server.world.savedSearches.delete(ownSearch(request).id);
    return { success: true };
  });
}

function ownSearch(request: FastifyRequest<WithId>) {
  const person = signedIn(request);
  const saved = found(request.server.world.savedSearches, request.params.id);
  if (saved.owner !== person) {
    throw new Refusal(401, "unauthorized", {
      en: "This search belongs to someone else",
      el: "Αυτή η αναζήτηση ανήκει σε άλλον χρήστη",
      bg: "Това търсене е на друг потребител",
    });
  }
  return saved;
}

/** The keyword and the category, as far as there are any. */
function nameOf(request: FastifyRequest, { q, category }: Query): string {
  const everything = { en: "All ads", el: "Όλες οι αγγελίες", bg: "Всички обяви" };
  const parts = [q, findCategory(category)?.name[request.lang]];
  return parts.filter(Boolean).join(", ") || everything[request.lang];
}
