import { ProductNavigationData } from "@/app/common/product_navigation_data";
import { push } from "@/app/routing/app_router";
import type { Listing } from "@/core/data/models/listing";

/** Opens a listing's page, which shows at once what the card knows. */
export const openListing = (listing: Listing) =>
  push("/product", ProductNavigationData.fromListing(listing));
