import { asText, int, of } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { Listing } from "./listing";
import { Paginator } from "./paginator";
import { readableOnes } from "./readable";

export class FavoriteListings extends record(
  {
    docCount: int(),
    /** The count in the server's own words. */
    estimatedCount: asText().key("estimated_count", "doc_count"),
    items: readableOnes(() => Listing),
    paginator: of(() => Paginator),
  },
  { equality: "identity" },
) {}
