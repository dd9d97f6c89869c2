import { PaginatedListings, PaginatedListingsBuilder } from "@/app/listings/paginated_listings";
import { SimpleCardListing } from "@/app/listings/simple_card_listing";
import type { Listing } from "@/core/data/models/listing";
import { locate } from "@/core/locator";

export const card = (listing: Listing) => <SimpleCardListing listing={listing} />;

export interface FeedProps {
  /** Only the listings of this category. */
  categoryId?: string;
}

export function withParameters(
  url: string,
  parameters: Record<string, string | undefined>,
): string {
  const given = Object.entries(parameters).filter((entry): entry is [string, string] => !!entry[1]);
  return given.length === 0 ? url : `${url}?${new URLSearchParams(given)}`;
}

export function TrendingFeedTabView({ categoryId }: FeedProps) {
  const url = withParameters(locate("environment").trendingFeedUrl, { category_id: categoryId });
  return <PaginatedListings url={url} renderCard={card} />;
}

/** Shows the feed that the home screen has asked for already. */
export function PersonalFeedTabView() {
  return <PaginatedListingsBuilder renderCard={card} />;
}
