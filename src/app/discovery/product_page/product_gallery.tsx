/*
 * Shows the listing's pictures as a slide show, or a fallback picture when there are none. Before
 * the product is loaded, the preview's images can already be seen, but the counter, the tap and
 * the action buttons are held back. Once loaded, a tap opens the large versions in a full-screen
 * dialog that also offers the purchase where one is possible.
 */
import { StyleSheet, View } from "react-native";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import { FullscreenSlideShow } from "@/app/common/slide_show/fullscreen_slide_show";
import { ThumbnailSlideShow } from "@/app/common/slide_show/thumbnail_slide_show";
import { pushPage } from "@/app/routing/app_router";
import type { Image } from "@/core/data/models/image";
import type { Product } from "@/core/data/models/product";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ProductActions } from "./product_actions";
import { useBuyItNow } from "./use_buy_it_now";
import { useIsCollapsed } from "./use_is_collapsed";

interface Props {
  images: readonly Image[];
  placeholderImageUrl?: string;
  /** Once it is loaded. */
  product?: Product;
}

/** The photos at the top of the page. They open in full size when the listing is there. */
export function ProductGallery({ images, placeholderImageUrl, product }: Props) {
  // The screen's width also serves as the gallery's height, so a screen 390 wide gives a gallery
  // 390 high.
  const { width } = useScreenSize();
  const isCollapsed = useIsCollapsed();
  const buy = useBuyItNow(product);
  // Gets the index of the tapped picture. Both slide shows are built from the same images in the
  // same order, so the full-screen one starts at that picture.
  const open = (initialIndex: number) =>
    pushPage(
      () => (
        <FullscreenSlideShow
          urls={images.map(({ xl }) => xl)}
          initialIndex={initialIndex}
          hasCounter
          onBuy={buy}
        />
      ),
      { fullscreenDialog: true },
    );
  return (
    <View style={[styles.gallery, { height: width }]}>
      {images.length > 0 ? (
        <ThumbnailSlideShow
          images={images}
          hasCounter={product !== undefined}
          placeholderImageUrl={placeholderImageUrl}
          onTap={product && open}
        />
      ) : (
        <PictureFallback size={64} />
      )}
      {product && !isCollapsed && (
        <View style={styles.actions}>
          <ProductActions product={product} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  gallery: { backgroundColor: grey[100] },
  actions: { position: "absolute", right: 10, bottom: 6 },
});
