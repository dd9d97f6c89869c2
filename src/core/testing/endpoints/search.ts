import { expect } from "vitest";
import type { EndpointTests } from "./endpoint_test";

export const search: EndpointTests = {
  "searches, page by page and saved": async ({ repository }) => {
    const params = { q: "", published: "30", sort: "newest" };
    let result = await repository.searchWithParams(params);
    expect(result.requestParams).toEqual(params);
    const kinds = ["category", "range-form", "geolocation", "simple", "range-bucket"];
    expect(result.filters.map(({ type }) => type)).toEqual(expect.arrayContaining(kinds));
    const seen = result.items.map((item) => item.id);
    while (result.paginator.nextPageUrl) {
      result = await repository.getPaginatedListings(result.paginator.nextPageUrl);
      expect(result.requestParams).toEqual({ published: "30", sort: "newest" });
      seen.push(...result.items.map((item) => item.id));
    }
    expect(result.paginator.currentPage).toBeGreaterThan(2);
    expect(new Set(seen).size).toBe(result.docCount);

    const chosen = { category: "530", shoe_size: "42,43", price_max: "100.0" };
    const shoes = await repository.searchWithParams(chosen);
    const savedId = await repository.saveSearch("", shoes.filters, "newest");
    const saved = await repository.getSavedSearchResult(savedId ?? "");
    expect(saved.requestParams).toEqual({ ...chosen, sort: "newest" });
    expect(saved.items.map((item) => item.id).sort()).toEqual(
      shoes.items.map((item) => item.id).sort(),
    );
    expect((await repository.searchWithParams(chosen)).savedSearch).toBe(savedId);
    await repository.renameSavedSearch(savedId ?? "", "Boots");
    const { searches } = await repository.getSavedSearches();
    expect(searches[0]).toMatchObject({ id: savedId, name: "Boots" });
    await repository.deleteSavedSearch(savedId ?? "");
    await expect(repository.getSavedSearchResult(savedId ?? "")).rejects.toThrow();

    const suggestions = await repository.searchAutocomplete(undefined, "ποδηλ");
    expect(suggestions[0]?.value).toContain("Ποδήλατο");
    expect(await repository.searchAutocomplete("300", "ποδηλ")).toEqual([]);
  },
};
