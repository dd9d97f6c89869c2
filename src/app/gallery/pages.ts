import { pageOnDemand } from "@/app/routing/page_on_demand";
import type { PagesOf } from "@/app/routing/page_row";
import { settings } from "@/core/settings";

export interface GalleryPages {
  "/gallery": undefined;
}

export const galleryPages: PagesOf<GalleryPages> = {
  "/gallery": {
    address: "/gallery",
    page: pageOnDemand(() => import("./gallery_page"), "GalleryPage"),
    isThere: settings.hasGallery,
  },
};
