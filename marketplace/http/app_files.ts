import { existsSync } from "node:fs";
import fastifyStatic from "@fastify/static";
import type { FastifyInstance } from "fastify";
import { notFound } from "./refusal.ts";

/** A file with another content has another name. */
const hashedName = /[.-][0-9a-f]{32}\.\w+(\.br|\.gz)?$/;

/**
 * The built browser app. Its own addresses ("/product/123") have no file: they get the
 * app's page, so that they can be opened and reloaded.
 */
export async function serveApp(server: FastifyInstance, folder: string) {
  const built = existsSync(`${folder}/index.html`);
  if (built) {
    await server.register(fastifyStatic, {
      root: folder,
      // The build leaves a compressed form beside each text.
      preCompressed: true,
      cacheControl: false,
      setHeaders: (reply, path) => {
        reply.setHeader("vary", "accept-encoding");
        reply.setHeader(
          "cache-control",
          hashedName.test(path) ? "public, max-age=31536000, immutable" : "no-cache",
        );
      },
    });
  }

  server.setNotFoundHandler(async (request, reply) => {
    const isPage = request.method === "GET" && request.headers.accept?.includes("text/html");
    if (!isPage || request.url.startsWith("/api/")) throw notFound();
    // A link to a country site opens in the app, which has its own choice of country.
    if (request.originalUrl !== request.url) return reply.redirect(request.url);
    if (built) return reply.sendFile("index.html");
    return reply
      .type("text/html")
      .send("<p>The app isn't built yet. <code>npm start</code> builds and serves it.</p>");
  });
}
