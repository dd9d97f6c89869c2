import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { IndexedImage } from "./indexed_image";
import type { ThumbnailSlideShowProps } from "./thumbnail_slide_show";

/** Looks like the slide show before anything moves. */
export const FirstPhoto = ({
  title = "",
  images,
  placeholderImageUrl,
  onTap,
}: ThumbnailSlideShowProps) => (
  <Tappable label={t("image_gallery")} onPress={onTap && (() => onTap(0))} style={styles.window}>
    {images.slice(0, 1).map((image) => (
      <IndexedImage
        key={image.xl}
        image={image}
        label={`${title} 1/${images.length}`}
        placeholderUrl={placeholderImageUrl}
        isFirst
      />
    ))}
  </Tappable>
);

const styles = StyleSheet.create({ window: { flex: 1, overflow: "hidden" } });
