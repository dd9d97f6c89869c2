import type { ReactNode } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import { priceText } from "@/app/listings/price_text";
import type { ProductNavigationData } from "@/app/listings/product_navigation_data";
import type { Image } from "@/core/data/models/image";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import type { Scroll } from "@/packages/zarnel_ui/scrolling/scroll";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { shadow } from "@/packages/zarnel_ui/tokens/material";
import { IndexedImage } from "./indexed_image";
import { PageButtons } from "./page_buttons";
import { PriceTag } from "./price_tag";
import { useCollapsedHeight, useIsCollapsed, useIsPastHalf } from "./use_is_collapsed";

/** What is known of a listing at once. */
export type ListingPreview = Pick<
  ProductNavigationData,
  "title" | "images" | "priceDetails" | "placeholderImageUrl"
>;

interface Props {
  scroll: Scroll;
  preview: ListingPreview;
  /** The photo that was in sight last. */
  photo?: Image;
  onPhotoTap?: () => void;
  pinned: ReactNode;
  actions?: ReactNode;
}

/** Over the photos only the ways back and the price stay at the top; below them also what is pinned. */
export function ProductAppbar({ scroll, preview, photo, onPhotoTap, pinned, actions }: Props) {
  const { width } = useScreenSize();
  const height = useCollapsedHeight();
  const isPastHalf = useIsPastHalf(scroll);
  const isCollapsed = useIsCollapsed(scroll);

  const { priceDetails } = preview;
  return (
    <View style={styles.bar}>
      {isCollapsed && (
        <View aria-hidden style={styles.collapsed}>
          <Pressable
            accessible={false}
            tabIndex={-1}
            {...leavesFocus}
            onPress={onPhotoTap}
            style={[styles.strip, { height }]}
          >
            <View style={[styles.photo, { height: width }]}>
              {photo && <IndexedImage image={photo} placeholderUrl={preview.placeholderImageUrl} />}
            </View>
          </Pressable>
          {pinned}
        </View>
      )}
      <PageButtons>
        {isCollapsed && <View style={styles.atEnd}>{actions}</View>}
        {!isPastHalf && priceDetails && priceText(priceDetails) !== "" && (
          <View style={[styles.atEnd, styles.price]}>
            <PriceTag priceDetails={priceDetails} />
          </View>
        )}
      </PageButtons>
    </View>
  );
}

/** Else the browser's focus would come back to where no screen reader goes. */
const leavesFocus: object = {
  onMouseDown: (event: MouseEvent) => event.preventDefault(),
};

const styles = StyleSheet.create({
  // Screen readers come to the bar before the page that it lies on.
  bar: { position: "absolute", zIndex: 1, top: 0, left: 0, right: 0, pointerEvents: "box-none" },
  collapsed: shadow(2),
  strip: { overflow: "hidden", backgroundColor: grey[100] },
  photo: { position: "absolute", left: 0, right: 0, bottom: 0 },
  atEnd: { marginLeft: "auto" },
  price: { pointerEvents: "none" },
});
