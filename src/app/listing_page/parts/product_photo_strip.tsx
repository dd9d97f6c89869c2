import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import { t } from "@/app/common/t";
import { PageCounter } from "@/app/pictures/page_counter";
import type { Image } from "@/core/data/models/image";
import { viewOnDemand } from "@/packages/on_demand/view_on_demand";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { grey, withOpacity } from "@/packages/zarnel_ui/tokens/colors";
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
  /** The place of the photo that is in sight. Undefined until the photos can be swiped. */
  photo?: number;
  onPhoto: (index: number) => void;
  openPhoto?: () => void;
}

export function ProductPhotoStrip({
  title,
  images,
  placeholderImageUrl,
  actions,
  photo,
  onPhoto,
  openPhoto,
}: Props) {
  const { width } = useScreenSize();
  const isPastHalf = useIsPastHalf();
  const isCollapsed = useIsCollapsed();
  return (
    <View style={[styles.gallery, { height: width }]}>
      {images.length > 0 ? (
        <Tappable
          label={t("image_gallery")}
          onPress={openPhoto}
          rippleColor={withOpacity("#000000", 0.05)}
          style={styles.photos}
        >
          <ThumbnailSlideShow
            title={title}
            images={images}
            placeholderImageUrl={placeholderImageUrl}
            onPhoto={onPhoto}
          />
        </Tappable>
      ) : (
        <PictureFallback size={64} />
      )}
      {photo !== undefined && openPhoto && !isPastHalf && (
        <PageCounter index={photo} count={images.length} />
      )}
      {!isCollapsed && <View style={styles.actions}>{actions}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  gallery: { backgroundColor: grey[100] },
  photos: { flex: 1 },
  actions: { position: "absolute", right: 10, bottom: 6 },
});
