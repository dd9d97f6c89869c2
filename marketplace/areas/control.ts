import type { FastifyInstance } from "fastify";

/** What tests may do to the world as a whole. */
export async function control(server: FastifyInstance) {
  server.post("/_control/reset", async () => {
    server.world.reset();
    return { success: true };
  });

  server.post("/_control/minimum-version", async (request) => {
    server.world.minimumVersion = (request.body as { version: string }).version;
    return { success: true };
  });
}
