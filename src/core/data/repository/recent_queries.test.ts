import { expect, it } from "vitest";
import type { TextStore } from "@/platform/preferences";
import { recentQueries } from "./recent_queries";

function inMemory(texts: Record<string, string> = {}): TextStore {
  const stored = new Map(Object.entries(texts));
  return {
    read: (key) => stored.get(key),
    write: async (key, text) => {
      stored.set(key, text);
    },
    delete: (key) => stored.delete(key),
  };
}

it("keeps the last ten queries, each once, the newest first", async () => {
  const queries = recentQueries(inMemory());
  expect(await queries.getLastQueries()).toEqual([]);
  for (const query of ["  ", "a", "b", "A", "a"]) await queries.addQuery(query, { q: query });
  expect(await queries.getLastQueries()).toEqual([
    { a: { q: "a" } },
    { A: { q: "A" } },
    { b: { q: "b" } },
  ]);
  for (let i = 0; i < 9; i++) await queries.addQuery(`query ${i}`);
  const names = (await queries.getLastQueries()).map((entry) => Object.keys(entry)[0]);
  expect(names).toHaveLength(10);
  expect(names.at(-1)).toBe("a");
  await queries.deleteQueries();
  expect(await queries.getLastQueries()).toEqual([]);
});

it.each(["[", "{}", "[3]"])("takes the unreadable text %s as none", async (stored) => {
  const queries = recentQueries(inMemory({ last_queries: stored }));
  expect(await queries.getLastQueries()).toEqual([]);
  await queries.addQuery("sofa");
  expect(await queries.getLastQueries()).toEqual([{ sofa: null }]);
});
