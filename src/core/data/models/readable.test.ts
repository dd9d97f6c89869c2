import { afterEach, expect, it, vi } from "vitest";
import { observeBlocs } from "@/packages/bloc/observer";
import { AppConfiguration } from "./app_configuration";
import { Category } from "./category";
import { FavoriteListings } from "./favorite_listings";
import { BoxNowBoxResult, GenikiTaxydromikiResult, SpeedyOfficesResult } from "./pickup_points";
import { SearchResult } from "./search_result";

afterEach(() => observeBlocs({}));

const listing = {
  id: "7",
  title: "Chair",
  image: "chair.jpg",
  price_details: { type: { name: "fixed", label: "" } },
};
const items = [{ ...listing, image: null }, listing];
const paginator = { current_page: 1 };
const configuration = {
  minimumVersion: "1.0.0",
  deprecatedVersions: [],
  mangopayClientId: "m",
  googleOneTap: false,
};
const office = { id: "1", name: "Athens", address: "Ermou 5", lat: 37.9, lng: 23.7 };
const offices = [{ ...office, lat: "37.9" }, office];
const locker = {
  ...{ id: "1", title: "Locker", name: "Locker", lat: "37.9", lng: "23.7" },
  ...{ postalCode: "10563", addressLine1: "Ermou 5", addressLine2: "" },
};
const category = { id: "1", name: "Home" };
const campaign = { name: "spring", type: "fee", starts_at: "2026-03-01", ends_at: "2026-04-01" };

it.each([
  ["a search", () => SearchResult.fromJson({ items, paginator }).items],
  ["the favourites", () => FavoriteListings.fromJson({ doc_count: 2, items, paginator }).items],
  [
    "the lockers",
    () => BoxNowBoxResult.fromJson({ boxes: [{ ...locker, addressLine2: null }, locker] }).boxes,
  ],
  ["a courier's offices", () => SpeedyOfficesResult.fromJson({ offices }).offices],
  ["another courier's offices", () => GenikiTaxydromikiResult.fromJson({ offices }).offices],
  [
    "the categories",
    () => Category.fromJson({ ...category, categories: [{ id: "2" }, category] }).subCategories,
  ],
  [
    "the app's configuration",
    () =>
      AppConfiguration.fromJson({
        ...configuration,
        discount_campaigns: [campaign, { ...campaign, ends_at: null }],
      }).discountCampaigns,
  ],
])("one odd entry takes nothing of %s along, and is reported", (_, read) => {
  const onError = vi.fn();
  observeBlocs({ onError });
  expect(read()).toHaveLength(1);
  expect(onError).toHaveBeenCalledOnce();
});

it("a list of which nothing can be read isn't taken for an empty one, but leaves the app configured", () => {
  const search = (...found: unknown[]) => SearchResult.fromJson({ items: found, paginator }).items;
  expect(search()).toEqual([]);
  expect(() => search({}, {})).toThrow("items: nothing in the list can be read");
  expect(() => SearchResult.fromJson({ paginator })).toThrow("is missing");
  const odd = { ...configuration, discount_campaigns: [{}] };
  expect(AppConfiguration.fromJson(odd).discountCampaigns).toEqual([]);
});
