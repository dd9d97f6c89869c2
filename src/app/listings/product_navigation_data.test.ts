import { expect, it } from "vitest";
import { TimelineListing } from "@/core/data/models/timeline";
import { ProductNavigationData } from "./product_navigation_data";

it("previews a listing that was just put up, whatever its seller has filled in", () => {
  const preview = (price?: string, url?: string) => {
    const { images, priceDetails } = ProductNavigationData.fromSellProduct(
      { id: "1", title: "Chair", price, images: url === undefined ? [] : [{ url }] },
      { isJustCreated: true },
    );
    return [priceDetails?.amount, images?.map(({ xl }) => xl)];
  };
  expect(preview("1.234,50", "chair.png")).toEqual([1234.5, ["chair.png"]]);
  expect(preview("1.234")).toEqual([1234, []]);
  expect(preview("free")).toEqual([undefined, []]);
  expect(preview()).toEqual([undefined, []]);
});

it("previews a followed seller's listing that has no picture", () => {
  const listing = TimelineListing.fromJson({
    id: "1",
    title: "Chair",
    price_details: { amount: 5, type: { name: "fixed", label: "Fixed" } },
    images: [],
    is_favorite: false,
    boosted: false,
    seller: { id: "2", name: "Maria" },
  });
  expect(ProductNavigationData.fromTimelineListing(listing)).toMatchObject({
    id: "1",
    images: [],
    priceDetails: { amount: 5 },
  });
});
