/*
 * Opens a full-screen slide show over a list of images, either directly or through a hook that
 * binds a product's photos and its buy action.
 */
import { FullscreenSlideShow } from "@/app/common/slide_show/fullscreen_slide_show";
import { pushPage } from "@/app/routing/app_router";
import type { Image } from "@/core/data/models/image";
import type { Product } from "@/core/data/models/product";
import { useBuyItNow } from "./use_buy_it_now";

/** Shows a listing's photos in full size, this one first. None until the listing is loaded. */
export function useOpenPhoto(product: Product | undefined): ((index: number) => void) | undefined {
  // Called before the product is checked, because hooks must run on every render, loaded or not.
  const buy = useBuyItNow(product);
  return product && ((index) => openPhoto(product.images, index, buy));
}

export function openPhoto(images: readonly Image[], initialIndex: number, onBuy?: () => void) {
  const urls = images.map(({ xl }) => xl);
  pushPage(
    () => <FullscreenSlideShow urls={urls} initialIndex={initialIndex} hasCounter onBuy={onBuy} />,
    { fullscreenDialog: true },
  );
}
