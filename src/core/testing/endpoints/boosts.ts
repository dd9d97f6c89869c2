import { expect } from "vitest";
import type { EndpointTests } from "./endpoint_test";

export const boosts: EndpointTests = {
  "boosts of one listing and of several": async ({ repository, marketplace }) => {
    const { world } = marketplace;
    const maria = world.people.withEmail("maria@zarnel.test");
    const published = maria ? world.listings.publishedBy(maria) : [];
    const [first = "", second = "", third = ""] = published
      .filter(({ boostedUntil }) => !boostedUntil)
      .map(({ id }) => id);
    const isBoosted = (id: string) => world.listings.get(id)?.boostedUntil !== undefined;

    const { packages, adBoostPromo } = await repository.getPromotedBoostPackages();
    expect(packages[0]).toMatchObject({ packageType: "weeks_1", duration: 7 });
    const { order } = await repository.submitAdToBoost(first, "weeks_1");
    expect(await repository.getBoostPendingOrder()).toEqual(order);
    await expect(repository.submitAdsToBoost([second], "weeks_1")).rejects.toMatchObject({
      orderId: order?.id,
    });
    await repository.cancelAdsBoostOrder(order?.id ?? "");
    expect(await repository.getBoostPendingOrder()).toBeUndefined();

    const { costs } = await repository.createBoostOrder([first, second], "weeks_1");
    const { id, totalCost } = await repository.submitAdsToBoost([first, second], "weeks_1");
    expect(totalCost).toEqual(costs.totalCost);
    expect(await repository.getAdBoostPaymentMethods()).toHaveProperty("paymentMethods");
    await repository.payAdBoostWithWallet(id);
    expect([first, second].every(isBoosted)).toBe(true);

    expect(await repository.getFreePromoCreate()).toMatchObject({ adBoostPromo });
    const free = await repository.activateFreePromo(third);
    expect([free.package, isBoosted(third)]).toEqual(["free", true]);
  },
};
