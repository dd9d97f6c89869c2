import { describe, expect, it } from "vitest";
import { SearchResult } from "./search_result";

const listing = (id: string) => ({
  id,
  title: `Chair ${id}`,
  image: "https://x.test/1.png",
  price_details: { type: { name: "free", label: "Free" } },
});

const body = {
  items: [listing("1"), listing("2")],
  paginator: { current_page: 1 },
  params: { q: "chair", sort: "newest" },
  filters: [
    { key: "size", selected: false, type: "multi", buckets: [] },
    {
      key: "category",
      selected: true,
      type: "category",
      buckets: [{ value: "7", label: "Chairs", selected: true }],
    },
  ],
};

describe("SearchResult", () => {
  it("counts and numbers what the server leaves to it", () => {
    const result = SearchResult.fromJson(body);
    expect(result.docCount).toBe(2);
    expect(result.filters.map((filter) => filter.index)).toEqual([1, 2]);
    expect(result.items[0]?.description).toBe("Chair 1");
    expect(result.isCategorySelected).toBe(true);
    expect(result.getSelectedCategoryLabel()).toBe("Chairs");
    expect(result.paginator.hasNextPage).toBe(false);

    const recent = SearchResult.fromJson({ ...body, items: null, recent_ads: [listing("3")] });
    expect(recent).toMatchObject({ docCount: 1, requestParams: undefined });
    expect(recent.copyWith({ docCount: 1234567 }).docCountFormatted).toBe("1.234.567");
    expect(() => SearchResult.fromJson({ ...body, items: undefined })).toThrow('"items"');
    expect(() => SearchResult.fromJson({ ...body, paginator: null })).toThrow('"paginator"');
  });

  it.each([
    ["https://x.test/s?q=a&q=red%20chair", { q: "red chair" }],
    ["https://x.test/s?x?q=a+b&size=m=l&sort", { q: "a+b", size: "m" }],
    ["https://x.test/s?", {}],
    ["https://x.test/s", undefined],
    [undefined, undefined],
  ])("takes its parameters from the web address %s", (web_url, expected) => {
    expect(SearchResult.fromJson({ ...body, web_url }).requestParams).toEqual(expected);
  });

  it("does without an odd filter, unless it is one that the search would be saved with", () => {
    const odd = (selected: unknown) => ({ key: "size", selected, buckets: [{ selected: "no" }] });
    const read = (selected: unknown) =>
      SearchResult.fromJson({ ...body, filters: [odd(selected), ...body.filters] }).filters;
    expect(read(false).map(({ index }) => index)).toEqual([2, 3]);
    expect(() => read(true)).toThrow("selected");
    expect(() => read(undefined)).toThrow("selected");
  });

  it("prefers the parameters of the request", () => {
    const result = SearchResult.fromJson({ ...body, web_url: "https://x.test/?q=b" }, { q: "a" });
    expect(result.requestParams).toEqual({ q: "a" });
    expect(() => SearchResult.fromJson({ ...body, web_url: "https://x.test/?q=%E0" })).toThrow(
      "%E0",
    );
  });

  it("shows the coming search while it runs", () => {
    const result = SearchResult.fromJson(body);
    const coming = result.updateSearchFiltersFromRequestParams({ q: "sofa", size: "m" });
    expect(coming.params).toMatchObject({ q: "sofa", sort: "newest" });
    expect(coming.filters[1]).toMatchObject({ selected: true, localSelected: false });
    expect(result.updateSearchFiltersFromRequestParams({ category: "7" }).params?.q).toBe("chair");
  });
});
