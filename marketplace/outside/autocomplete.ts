/*
 * Suggests titles of published listings that fit what is typed, within a category if one is found.
 * Titles are cut at their first comma, and equal ones are offered once.
 */
import type { FastifyInstance } from "fastify";
import { queryOf } from "../http/input.ts";
import { plain } from "../search/words.ts";
import { findCategory } from "../world/categories.ts";

/** The public web site's suggestions while a person types. */
export async function autocomplete(server: FastifyInstance) {
  server.get("/outside/autocomplete/ajax/autocomplete", async (request) => {
    const { query = "", category } = queryOf(request);
    const typed = plain(query);
    if (!typed) return { suggestions: [] };
    const within = findCategory(category);
    const titles = server.world.listings
      .which(({ status, category }) => {
        return status === "published" && (!within || category.lineage.includes(within));
      })
      .map(({ title }) => title.text.split(",")[0] ?? title.text);
    // Input may begin at any word: "black dr" finds "Small black dress" by its rest "black dress",
    // but "lack" finds nothing.
    const fitting = [...new Set(titles)].filter((title) =>
      plain(title)
        .split(/\s+/)
        .some((_, word, words) => words.slice(word).join(" ").startsWith(typed)),
    );
    return { suggestions: fitting.slice(0, 8).map((title) => ({ value: title, label: title })) };
  });
}
