import { beforeEach, expect, it } from "vitest";
import { openTextStore } from "@/platform/preferences";
import { recentQueries } from "./recent_queries";

const store = openTextStore("recent queries test");
beforeEach(() => store.delete("last_queries"));

it("keeps the last ten queries, each once, the newest first", async () => {
  const queries = recentQueries(store);
  expect(await queries.getLastQueries()).toEqual([]);
  await Promise.all(["  ", "a", "b", "A", "a "].map((q) => queries.addQuery(q, { q })));
  expect(await queries.getLastQueries()).toEqual([
    { a: { q: "a " } },
    { A: { q: "A" } },
    { b: { q: "b" } },
  ]);
  for (let i = 0; i < 9; i++) await queries.addQuery(`query ${i}`);
  const names = (await queries.getLastQueries()).map((entry) => Object.keys(entry)[0]);
  expect(names).toHaveLength(10);
  expect(names.at(-1)).toBe("a");
});

it.each(["[", "{}", "[3]"])("takes the unreadable text %s as none", async (stored) => {
  await store.write("last_queries", stored);
  const queries = recentQueries(store);
  expect(await queries.getLastQueries()).toEqual([]);
  await queries.addQuery("sofa");
  expect(await queries.getLastQueries()).toEqual([{ sofa: null }]);
});
