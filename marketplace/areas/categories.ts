/*
 * Serves the category tree and its icons, which are read from an installed package and recoloured
 * on the way out.
 */
import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import type { FastifyInstance } from "fastify";
import { notFound } from "../http/refusal.ts";
import { showCategory } from "../views/category.ts";
import { categoryIcons, rootCategories } from "../world/categories.ts";

/**
 * An ES module has no require of its own; this one finds the icon files wherever the package is
 * installed.
 */
const require = createRequire(import.meta.url);

export async function categories(server: FastifyInstance) {
  server.get("/api/categories/all", async () => ({
    categories: rootCategories.map((category) => showCategory(category, { withChildren: true })),
  }));

  server.get<{ Params: { slug: string } }>(
    "/images/categories/:slug.svg",
    async ({ params: { slug } }, reply) => {
      // Has to precede the next line, because the slug becomes part of a file path.
      if (!categoryIcons.has(slug)) throw notFound();
      const icon = readFileSync(require.resolve(`@tabler/icons/outline/${slug}.svg`), "utf8");
      return reply
        .header("cache-control", "public, max-age=86400")
        .type("image/svg+xml")
        .send(
          icon.replace("currentColor", "#3d4a5c").replace('stroke-width="2"', 'stroke-width="1.5"'),
        );
    },
  );
}
