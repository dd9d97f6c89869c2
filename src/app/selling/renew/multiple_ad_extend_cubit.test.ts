import { expect, it } from "vitest";
import type { ExpiringListing } from "@/core/data/models/own_listings";
import { eventually } from "@/core/testing/eventually";
import { MultipleAdExtendCubit } from "./multiple_ad_extend_cubit";

it.each([
  ["b", "abc", "b"],
  ["x", "abc", ""],
  ["x", "a", "a"],
  ["x", "", ""],
])(
  "opened from the listing %s, with %j to renew, begins with %j ticked",
  async (from, offered, ticked) => {
    const ads = [...offered].map((id) => ({ listing: { id } }) as ExpiringListing);
    const cubit = new MultipleAdExtendCubit({ add: () => {} }, from, {
      getExpiredAds: async () => ads,
      renewMultipleExpiredAds: async () => {},
    });
    await eventually(() => expect(cubit.state.isLoadInProgress).toBe(false));
    expect(cubit.state.selectedAds).toEqual([...ticked]);
  },
);
