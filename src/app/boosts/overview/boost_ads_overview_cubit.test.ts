import { expect, it, vi } from "vitest";
import { BoostOrderCreate } from "@/core/data/models/boosts";
import type { PackageTypes } from "@/core/data/models/package_types";
import { BoostAdsOverviewCubit } from "./boost_ads_overview_cubit";

const listing = (id: string) => ({
  id,
  title: id,
  image: "",
  price_details: { type: { name: "fixed", label: "" } },
});

/** A shop where a listing costs a euro; an answer waits until the test lets it pass. */
function shop(onSale: readonly PackageTypes[] = ["weeks_1", "weeks_2"]) {
  const letPass: (() => void)[] = [];
  const createBoostOrder = vi.fn(async (ids: readonly string[], name: PackageTypes) => {
    await new Promise<void>((pass) => letPass.push(pass));
    const cost = ids.length * 100;
    return BoostOrderCreate.fromJson({
      packages: onSale.map((each) => ({
        name: each,
        price: 100,
        marketing_price: 100,
        duration: 7,
      })),
      items: ids.map(listing),
      costs: {
        fixed_fee: 0,
        vat_rate: 0,
        vat_amount: 0,
        cost,
        total_cost: cost,
        total_discount_rate: 0,
        package_name: name,
        package_price: 100,
        package_quantity: ids.length,
      },
    });
  });
  const submitAdsToBoost = vi.fn();
  const answer = async (index = 0) => {
    letPass.splice(index, 1)[0]?.();
    await new Promise((resolve) => setTimeout(resolve));
  };
  return { createBoostOrder, submitAdsToBoost, getBoostPendingOrder: vi.fn(), answer };
}

const opened = { adIds: ["a", "b"], packageType: "weeks_2" } as const;

it("prices what is chosen now, whatever answer comes last", async () => {
  const repository = shop();
  const cubit = new BoostAdsOverviewCubit(opened, repository);
  await repository.answer();
  const [first, second] = cubit.state.ads;
  if (!first || !second) throw new Error("Both listings should be there");
  expect(cubit.state.selectedPackage?.packageType).toBe("weeks_2");

  cubit.removeAdFromList(first.copyWith({ favoritesCount: 9 }));
  cubit.updateSelectAdsToBoost([second, first, first.copyWith({ id: "c" })]);
  void cubit.submitAdsToBoost();
  await repository.answer(1);
  await repository.answer(0);
  expect(cubit.state.ads.map(({ id }) => id)).toEqual(["b", "a", "c"]);
  expect(cubit.state.calculatedCosts?.totalCost.finalCost).toBe(300);
  expect(repository.submitAdsToBoost).not.toHaveBeenCalled();
});

it("takes the first package on sale where the one asked for isn't, and says when there is none", async () => {
  const repository = shop(["weeks_1"]);
  const cubit = new BoostAdsOverviewCubit(opened, repository);
  await repository.answer();
  await repository.answer();
  expect(repository.createBoostOrder).toHaveBeenLastCalledWith(["a", "b"], "weeks_1");
  expect(cubit.state.selectedPackage?.packageType).toBe("weeks_1");

  const empty = shop([]);
  const other = new BoostAdsOverviewCubit(opened, empty);
  await empty.answer();
  expect(other.state).toMatchObject({ isInitializing: false, isPriced: false });
  expect(other.state.error).toBeDefined();
});
