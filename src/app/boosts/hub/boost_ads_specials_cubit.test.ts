import { beforeEach, expect, it } from "vitest";
import type { Listing } from "@/core/data/models/listing";
import { eventually } from "@/core/testing/eventually";
import { signInAs, startTestMarketplace, startTestServices } from "@/core/testing/test_marketplace";
import { BoostAdsSpecialsCubit } from "./boost_ads_specials_cubit";

const marketplace = await startTestMarketplace();
const { repository } = startTestServices();
let listing: Listing;

beforeEach(async () => {
  marketplace.world.reset();
  await signInAs("maria");
  const { items } = await repository.getActiveListings();
  listing = items.find(({ isBoosted }) => !isBoosted) ?? expect.fail();
});

const maria = () => marketplace.world.people.withEmail("maria@zarnel.test");

it.each(["half", "drop"] as const)(
  "boosts a listing once with a free boost whose answer gets lost: %s",
  async (answer) => {
    const announced: string[] = [];
    repository.adBoostedUpdates.subscribe(({ listingId }) => announced.push(listingId));
    const before = maria()?.freeBoosts ?? 0;
    const cubit = new BoostAdsSpecialsCubit();
    const path = `/boosts/free-promo/activate/${listing.id}`;
    marketplace.world.fail({ path, answer });
    await cubit.activateFreePromo(listing);
    if (answer === "drop") {
      expect(cubit.state.error).toBeDefined();
      await repository.activateFreePromo(listing.id);
      await cubit.activateFreePromo(listing);
    }
    expect(cubit.state).toMatchObject({ boosted: listing, error: undefined });
    expect(maria()?.freeBoosts).toBe(before - 1);
    await eventually(() => expect(announced).toEqual([listing.id]));
  },
);
