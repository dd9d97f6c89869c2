import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import type { Image } from "@/core/data/models/image";
import { viewOnDemand } from "@/packages/on_demand/view_on_demand";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { FirstPhoto } from "./first_photo";
import { useIsCollapsed, useIsPastHalf } from "./use_is_collapsed";

/** What moves the photos weighs more than the rest of the page, which doesn't wait for it. */
const ThumbnailSlideShow = viewOnDemand(
  () => import("./thumbnail_slide_show"),
  "ThumbnailSlideShow",
  FirstPhoto,
  () => {}, // the first photo stays
);

interface Props {
  title?: string;
  images: readonly Image[];
  placeholderImageUrl?: string;
  actions?: ReactNode;
  /** Called with the photo that is in sight. */
  onPhoto: (index: number) => void;
  openPhoto?: (index: number) => void;
}

export function ProductPhotoStrip({
  title,
  images,
  placeholderImageUrl,
  actions,
  onPhoto,
  openPhoto,
}: Props) {
  const { width } = useScreenSize();
  const isPastHalf = useIsPastHalf();
  const isCollapsed = useIsCollapsed();
  return (
    <View style={[styles.gallery, { height: width }]}>
      {images.length > 0 ? (
        <ThumbnailSlideShow
          title={title}
          images={images}
          hasCounter={openPhoto !== undefined && !isPastHalf}
          placeholderImageUrl={placeholderImageUrl}
          onPhoto={onPhoto}
          onTap={openPhoto}
        />
      ) : (
        <PictureFallback size={64} />
      )}
      {!isCollapsed && <View style={styles.actions}>{actions}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  gallery: { backgroundColor: grey[100] },
  actions: { position: "absolute", right: 10, bottom: 6 },
});
