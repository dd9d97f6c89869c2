import { push } from "@/app/routing/app_router";
import type { Listing } from "@/core/data/models/listing";
import { ProductNavigationData } from "./product_navigation_data";

/** The page shows at once what the card knows. */
export const openListing = (listing: Listing) =>
  push("/product", ProductNavigationData.fromListing(listing));
