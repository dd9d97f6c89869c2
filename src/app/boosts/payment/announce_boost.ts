import type { BoostedAdsOrder } from "@/core/data/models/boosts";
import type { Repository } from "@/core/data/repository/repository";

export function announceBoost(
  { items }: BoostedAdsOrder,
  { adBoostedUpdates }: Pick<Repository, "adBoostedUpdates">,
): void {
  for (const { listing } of items) adBoostedUpdates.publish({ listingId: listing.id });
}
