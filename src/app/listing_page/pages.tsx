import { ProductNavigationData } from "@/app/listings/product_navigation_data";
import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";
import { Listing } from "@/core/data/models/listing";
import type { ImmersiveNavigationData } from "./immersive_browsing/immersive_browsing_page";

export const ProductPage = pageOnDemand(() => import("./product_page/product_page"), "ProductPage");

export interface ListingPages {
  "/immersive_browsing": ImmersiveNavigationData;
  "/product": ProductNavigationData;
  "/sold_product": { listing: Listing };
}

export const listingPages: PagesOf<ListingPages> = {
  "/immersive_browsing": {
    address: "/immersive_browsing",
    page: pageOnDemand(
      () => import("./immersive_browsing/immersive_browsing_page"),
      "ImmersiveBrowsingPage",
    ),
    needs: ["searchResult"],
    instead: "/favorites",
  },
  "/product": {
    address: "/product/:id",
    page: (opened) => <ProductPage opened={opened} />,
    needs: ["id"],
    fromAddress: ({ id = "" }) => new ProductNavigationData({ id }),
  },
  "/sold_product": {
    address: "/sold_product/:id",
    page: pageOnDemand(() => import("./sold_product_page/sold_product_page"), "SoldProductPage"),
    needs: ["listing"],
    toAddress: ({ listing }) => ({ id: listing.id }),
    fromAddress: ({ id = "" }) => ({ listing: Listing.withOnlyId(id) }),
  },
};
