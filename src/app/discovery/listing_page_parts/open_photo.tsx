import { FullscreenSlideShow } from "@/app/common/slide_show/fullscreen_slide_show";
import { pushPage } from "@/app/routing/app_router";
import type { Image } from "@/core/data/models/image";

/** Shows a listing's photos in full size, this one first. */
export function openPhoto(images: readonly Image[], initialIndex: number, onBuy?: () => void) {
  const urls = images.map(({ xl }) => xl);
  pushPage(
    () => <FullscreenSlideShow urls={urls} initialIndex={initialIndex} hasCounter onBuy={onBuy} />,
    { fullscreenDialog: true },
  );
}
