import { describe, expect, it } from "vitest";
import { SearchFilter } from "./search_filter";

const bucket = (value: string | number, more: object = {}) => ({
  id: value,
  label: `label ${value}`,
  selected: false,
  ...more,
});

const categories = SearchFilter.fromJson({
  key: "category",
  label: "Category",
  type: "category",
  selected: false,
  buckets: [
    bucket(1, {
      url: "https://x.test/a?b?category=1&q=a",
      buckets: [bucket(11, { doc_count: 7, buckets: [bucket(111), bucket(112)] }), bucket(12)],
    }),
    bucket(2),
  ],
});

const multi = SearchFilter.fromJson({
  key: "size",
  label: "Size",
  type: "multi",
  selected: false,
  buckets: [bucket("s"), bucket("m", { doc_count: 3 }), bucket("l")],
});

const price = (ranges?: object) =>
  SearchFilter.fromJson({
    key: "price",
    label: "Price",
    type: "range-form",
    unit: "€",
    selected: false,
    ranges,
  });

const year = SearchFilter.fromJson({
  key: "year",
  label: "Year",
  type: "minmax",
  selected: false,
  min: { buckets: [bucket(2010), bucket(2015)] },
  max: { buckets: [bucket(2015), bucket(2020)] },
});

const brand = SearchFilter.fromJson({
  key: "brand",
  type: "simple",
  selected: true,
  buckets: [bucket("a"), bucket("b", { selected: true })],
});

describe("SearchFilter", () => {
  it("reads buckets with their value, label and the query of their link", () => {
    const [first, second] = categories.buckets;
    expect(first).toMatchObject({ value: "1", url: "category=1&q=a", displayLabel: "label 1" });
    expect(first?.buckets[0]?.displayLabel).toBe("label 11 (7)");
    expect(second).toMatchObject({ url: undefined, docCount: 0, buckets: [] });
    expect(categories.flattenedBuckets.map((each) => each.value)).toEqual([
      "1",
      "11",
      "111",
      "112",
      "12",
      "2",
    ]);
  });

  it.each([
    [
      "a sub-category, with its parents",
      categories,
      { category: "11" },
      "label 11 (7)",
      ["label 11 (7)"],
    ],
    ["the first category for the text", categories, { category: "2,12" }, "label 12", ["label 12"]],
    ["several values", multi, { size: "s,m" }, "label s, label m", ["label s", "label m"]],
    ["an unknown value", multi, { size: "xxl" }, undefined, []],
    ["another filter only", multi, { sizes: "m" }, undefined, []],
    ["one value", brand, { brand: "a" }, "label a", ["label a"]],
    [
      "both bounds",
      year,
      { year_min: "2010", year_max: "2020" },
      "%From% label 2010 - %To% label 2020",
      ["Year: label 2010 - label 2020"],
    ],
    [
      "the lower bound",
      year,
      { year_min: "2015" },
      "%From% label 2015",
      ["Year: %From% label 2015"],
    ],
    ["the upper bound", year, { year_max: "2015" }, "%To% label 2015", ["Year: %To% label 2015"]],
    ["nothing", brand, {}, undefined, []],
  ])("shows the choice of %s", (_, filter, params, line, chips) => {
    const chosen = filter.selectFrom(params);
    expect(chosen.selectedLabel).toBe(line);
    expect(chosen.distinctSelectedLabels).toEqual(chips);
    expect(chosen.localSelected).toBe(chips.length > 0);
    expect(chosen.selected).toBe(filter.selected);
  });

  it.each([
    [
      { min: { key: "price_min", value: 10 }, max: { key: "price_max", value: "20" } },
      "%From% 10,00 - %To% 20,00",
      ["Price: 10,00 - 20,00"],
    ],
    [
      { min: { key: "price_min", value: 1500.5 }, max: { key: "price_max", value: null } },
      "%From% 1.500,50",
      ["Price: %From% 1.500,50"],
    ],
    [{ max: { key: "price_max", value: 0 } }, "%To% 0,00", ["Price: %To% 0,00"]],
    [{ min: { key: "price_min", value: "" } }, undefined, []],
    [undefined, undefined, []],
  ])("shows the typed range %j", (ranges, line, chips) => {
    expect(price(ranges).selectedLabel).toBe(line);
    expect(price(ranges).distinctSelectedLabels).toEqual(chips);
  });

  it("keeps what the server selected and clears below the chosen bucket", () => {
    const deep = categories.select(["111"]);
    expect(deep.getSelectedValue()).toBe("111");
    const chosen = deep.select(["1"]);
    expect(chosen.flattenedBuckets.filter((each) => each.localSelected)).toHaveLength(1);
    expect(chosen.flattenedBuckets.some((each) => each.selected)).toBe(false);
  });

  it("follows the last selected bucket for the value and the first for the category's text", () => {
    const both = categories.select(["11", "2"]);
    expect(both.getSelectedValue()).toBe("2");
    expect(both.selectedLabel).toBe("label 11 (7)");
  });

  it.each([
    [{ selected: true }, '"key" is missing'],
    [{ key: "a" }, '"selected" is missing'],
    [{ key: "a", selected: true, min: {} }, '"buckets" is missing'],
    [{ key: "a", selected: true, buckets: [{ value: 1, label: "b" }] }, '"selected" is missing'],
    [{ key: "a", selected: true, ranges: [] }, "expected object"],
  ])("refuses %j", (json, message) => {
    expect(() => SearchFilter.fromJson(json)).toThrow(message);
  });
});
