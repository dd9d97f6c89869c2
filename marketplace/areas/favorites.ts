import type { FastifyInstance } from "fastify";
import { signedIn } from "../http/caller.ts";
import { found, type WithId } from "../http/input.ts";
import { showListings } from "../views/search_result.ts";
import { addToFavorites, isOver } from "../world/listings.ts";

export async function favorites(server: FastifyInstance) {
  server.get("/api/me/favorites", async (request) => {
    const ids = [...signedIn(request).favorites].reverse();
    const kept = ids
      .flatMap((id) => server.world.listings.get(id) ?? [])
      .filter((listing) => !isOver(listing));
    return { ...showListings(request, kept), estimated_count: String(kept.length) };
  });

  server.post<WithId>("/api/me/favorites/:id", async (request) => {
    const person = signedIn(request);
    const listing = found(server.world.listings, request.params.id);
    addToFavorites(person, listing);
    return { count_favorites: listing.favorites };
  });

  server.delete<WithId>("/api/me/favorites/:id", async (request) => {
    const person = signedIn(request);
    const listing = found(server.world.listings, request.params.id);
    if (person.favorites.delete(listing.id)) listing.favorites--;
    return { count_favorites: listing.favorites };
  });
}
