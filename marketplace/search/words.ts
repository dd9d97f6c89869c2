import type { Listing } from "../world/listings.ts";

/** Takes away accents and capitals, so that "σκυλοσ" finds "Σκύλος". */
export const plain = (text: string) =>
  text.normalize("NFD").replace(/\p{M}/gu, "").toLowerCase().replaceAll("ς", "σ").trim();

/** Listings share most of their texts. */
const known = new Map<string, string[]>();

export function wordsOf(text: string): string[] {
  const words = known.get(text) ?? plain(text).match(/[\p{L}\p{N}]+/gu) ?? [];
  known.set(text, words);
  return words;
}

/**
 * How well a listing fits a query: every word of the query begins a word of the listing, and the
 * title says more than the category, and that more than the description. 0 when a word is missing.
 */
export function relevance(query: string, listing: Listing): number {
  const asked = wordsOf(query);
  if (asked.length === 0) return 1;
  const categories = listing.category.lineage.flatMap(({ name }) => Object.values(name));
  const titles = Object.values(listing.title.translations ?? {});
  const texts: [points: number, words: string[]][] = [
    [4, wordsOf(listing.title.text)],
    [3, titles.flatMap(wordsOf)],
    [2, categories.flatMap(wordsOf)],
    [1, wordsOf(listing.description.text)],
  ];
  let total = 1;
  for (const word of asked) {
    const said = texts.filter(([, words]) => words.some((each) => each.startsWith(word)));
    if (said.length === 0) return 0;
    for (const [points] of said) total += points;
  }
  return total;
}
