import type { ReactNode, Ref } from "react";
import type { Listing } from "@/core/data/models/listing";
import type { SearchResult } from "@/core/data/models/search_result";
import type { Scroll } from "@/packages/zarnel_ui/scrolling/scroll";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { PaginatedListings, type PaginatedListingsProps } from "./paginated_listings";
import { SimpleCardListing } from "./simple_card_listing";

export interface NestedPaginatedListingsProps
  extends Omit<PaginatedListingsProps, "url" | "header" | "renderCard">,
    Partial<Pick<PaginatedListingsProps, "renderCard">> {
  ref?: Ref<Scroll>;
  /** The first page. Another one needs another `key`. */
  initialResult: SearchResult;
  /** Scrolls away. */
  header?: ReactNode;
  /** Stays at the top. */
  bar?: ReactNode;
  /** Stands between the bar and the listings. */
  listingsHeader?: ReactNode;
}

/** The results of a search as a whole page. */
export function NestedPaginatedListings({
  ref,
  header,
  bar,
  listingsHeader,
  renderCard = simpleCard,
  ...listings
}: NestedPaginatedListingsProps) {
  return (
    <ScrollPage ref={ref} scrollsUpFirst header={header} bar={bar}>
      <PaginatedListings {...listings} header={listingsHeader} renderCard={renderCard} />
    </ScrollPage>
  );
}

const simpleCard = (listing: Listing) => <SimpleCardListing listing={listing} />;
