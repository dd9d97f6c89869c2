import { expect } from "vitest";
import type { EndpointTests } from "./endpoint_test";

export const listings: EndpointTests = {
  listings: async ({ repository, marketplace }) => {
    const [listing] = (await repository.getRecentlySoldAds()).slice(-1);
    expect(await repository.getSoldProduct(listing?.id ?? "")).toMatchObject({ id: listing?.id });

    const { items } = await repository.searchWithParams({ delivery: "courier" });
    const id = items[0]?.id ?? "";
    const product = await repository.getProduct(id);
    expect(product).toMatchObject({ id, buyable: true, statusDetails: { status: "published" } });
    expect(product.orderCosts?.couriersCosts).toHaveLength(3);
    expect((await repository.getProductTranslation(id))[0]?.property).toBe("description");
    expect((await repository.getSimilarProducts(id)).listings.length).toBeGreaterThan(0);
    expect((await repository.getSellerOtherProducts(id)).listings.length).toBeGreaterThan(0);
    const { options } = await repository.getReportOptions(id);
    await repository.submitReport(id, options[0]?.reason ?? "", "Too cheap");
    expect(marketplace.world.letters[0]?.subject.en).toContain("Too cheap");

    const own = (await repository.getUserRecord()).id;
    const [mine] = (await repository.getSellerAds({}, own)).items;
    const { impressionsUrl = "" } = await repository.getProduct(mine?.id ?? "");
    const impressions = await repository.getAdImpressions(impressionsUrl);
    expect(impressions.totalImpressions).toBeGreaterThan(0);
    expect(impressions.total).toBe(impressions.totalImpressions);
  },
};
