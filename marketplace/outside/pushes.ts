import type { FastifyInstance } from "fastify";
import type { Push } from "../world/world.ts";

/** Stands in for the push service: a device listens under its push token. */
export async function pushes(server: FastifyInstance) {
  server.get<{ Params: { token: string } }>("/outside/push/:token", async (request, reply) => {
    reply.hijack();
    reply.raw.writeHead(200, { "content-type": "text/event-stream", "cache-control": "no-cache" });
    reply.raw.write(": connected\n\n");
    const deliver = (token: string, push: Push) => {
      if (token === request.params.token) reply.raw.write(`data: ${JSON.stringify(push)}\n\n`);
    };
    server.world.events.on("push", deliver);
    reply.raw.on("close", () => server.world.events.off("push", deliver));
  });
}
