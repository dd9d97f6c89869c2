import { StyleSheet, View } from "react-native";
import { IndexedImage } from "./indexed_image";
import type { ThumbnailSlideShowProps } from "./thumbnail_slide_show";

/** Looks like the slide show before anything moves. */
export const FirstPhoto = ({
  title = "",
  images,
  placeholderImageUrl,
}: ThumbnailSlideShowProps) => (
  <View style={styles.window}>
    {images.slice(0, 1).map((image) => (
      <IndexedImage
        key={image.xl}
        image={image}
        label={`${title} 1/${images.length}`}
        placeholderUrl={placeholderImageUrl}
        isFirst
      />
    ))}
  </View>
);

// A mouse button may go down here and up on the slide show: the click belongs to what holds both of them.
const styles = StyleSheet.create({
  window: { flex: 1, overflow: "hidden", pointerEvents: "none" },
});
