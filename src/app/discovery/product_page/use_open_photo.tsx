import { FullscreenSlideShow } from "@/app/common/slide_show/fullscreen_slide_show";
import { pushPage } from "@/app/routing/app_router";
import type { Product } from "@/core/data/models/product";
import { useBuyItNow } from "./use_buy_it_now";

/** Shows a listing's photos in full size, this one first. None until the listing is loaded. */
export function useOpenPhoto(product: Product | undefined): ((index: number) => void) | undefined {
  const buy = useBuyItNow(product);
  if (!product) return undefined;
  const urls = product.images.map(({ xl }) => xl);
  return (initialIndex) =>
    pushPage(
      () => <FullscreenSlideShow urls={urls} initialIndex={initialIndex} hasCounter onBuy={buy} />,
      { fullscreenDialog: true },
    );
}
