import type { FastifyInstance } from "fastify";

/** During development the app comes from another port than the marketplace. */
export function allowOtherOrigins(server: FastifyInstance) {
  server.addHook("onRequest", async (request, reply) => {
    const origin = request.headers.origin;
    if (!origin) return;
    const headers = {
      "access-control-allow-origin": origin,
      "access-control-expose-headers": "*, location, upload-offset, upload-length, tus-resumable",
      vary: "origin",
    };
    reply.headers(headers);
    // Answers that are written straight to the connection need them too.
    for (const [name, value] of Object.entries(headers)) reply.raw.setHeader(name, value);
    if (request.method === "OPTIONS" && request.headers["access-control-request-method"]) {
      return reply
        .headers({
          "access-control-allow-methods": "GET, HEAD, POST, PUT, PATCH, DELETE",
          "access-control-allow-headers": request.headers["access-control-request-headers"] ?? "*",
          "access-control-max-age": "600",
        })
        .status(204)
        .send();
    }
  });
}
