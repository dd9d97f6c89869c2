import { useEffect } from "react";
import { impressions } from "@/core/analytics/impressions_repository";

/** Counts that a listing was seen, once for each time that its card appears. */
export function useImpression(listingId: string, sellerId: string | undefined): void {
  useEffect(() => {
    if (sellerId !== undefined) impressions().storeImpressionAdId(listingId, sellerId);
  }, [listingId, sellerId]);
}
