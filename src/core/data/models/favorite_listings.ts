import { asText, int, list, of } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { Listing } from "./listing";
import { Paginator } from "./paginator";

export class FavoriteListings extends record(
  {
    docCount: int(),
    /** The count as the server words it. */
    estimatedCount: asText().key("estimated_count", "doc_count"),
    items: list(of(() => Listing)),
    paginator: of(() => Paginator),
  },
  { equality: "identity" },
) {}
