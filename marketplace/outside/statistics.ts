import type { FastifyInstance } from "fastify";

/** Stands in for the statistics host, which counts how often listings were shown. */
export async function statistics(server: FastifyInstance) {
  server.post("/outside/statistics/store", async (request) => {
    const { ids } = request.body as { event: string; ids: unknown };
    const shown = Array.isArray(ids) ? ids.map(String) : [];
    for (const id of shown) {
      const listing = server.world.listings.get(id);
      if (listing) listing.views++;
    }
    return { success: true };
  });
}
