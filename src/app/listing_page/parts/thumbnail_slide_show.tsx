import { useEffect, useEffectEvent, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import Animated, { useSharedValue } from "react-native-reanimated";
import { t } from "@/app/common/t";
import { PageCounter } from "@/app/pictures/page_counter";
import { usePaging } from "@/app/pictures/use_paging";
import type { Image } from "@/core/data/models/image";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { IndexedImage } from "./indexed_image";

export interface ThumbnailSlideShowProps {
  title?: string;
  images: readonly Image[];
  hasCounter: boolean;
  /** The opening card showed this picture. */
  placeholderImageUrl?: string;
  /** Called with the picture that is in sight. */
  onPhoto?: (index: number) => void;
  /** Called with the place of the picture that is in sight. */
  onTap?: (index: number) => void;
}

/** Each photo is as wide as the screen. */
export function ThumbnailSlideShow({
  title = "",
  images,
  hasCounter,
  placeholderImageUrl,
  onPhoto,
  onTap,
}: ThumbnailSlideShowProps) {
  const { width } = useScreenSize();
  const { index, row, begin, move, end } = usePaging({ count: images.length, width });
  const reached = useReached(index);
  const tellPhoto = useEffectEvent((shown: number) => onPhoto?.(shown));
  useEffect(() => tellPhoto(index), [index]);

  /** Whether a swipe has happened since the last touch began. */
  const isSwiped = useSharedValue(false);
  const swipe = Gesture.Pan()
    .activeOffsetX([-10, 10])
    .failOffsetY([-12, 12])
    .onBegin(() => isSwiped.set(false))
    .onStart(() => {
      isSwiped.set(true);
      begin();
    })
    .onUpdate(({ translationX }) => move(translationX))
    .onEnd(({ velocityX }) => end(velocityX));
  const tap = () => {
    // The browser takes the end of a swipe with the mouse for a click.
    if (!isSwiped.get()) onTap?.(index);
  };

  return (
    <GestureDetector gesture={swipe} touchAction="pan-y">
      <View style={styles.window}>
        <Tappable
          label={t("image_gallery")}
          onPress={onTap && tap}
          rippleColor={withOpacity("#000000", 0.05)}
          style={styles.window}
        >
          <Animated.View style={[styles.row, row]}>
            {images.map((image, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a photo keeps its place
              <View key={place} style={{ width }}>
                {place <= reached + 1 && (
                  <IndexedImage
                    image={image}
                    label={`${title} ${place + 1}/${images.length}`}
                    placeholderUrl={place === 0 ? placeholderImageUrl : undefined}
                    isFirst={place === 0}
                  />
                )}
              </View>
            ))}
          </Animated.View>
        </Tappable>
        {hasCounter && <PageCounter index={index} count={images.length} />}
      </View>
    </GestureDetector>
  );
}

/** Photos that were seen stay; those far ahead aren't loaded yet. */
function useReached(index: number): number {
  const [reached, setReached] = useState(index);
  if (index > reached) setReached(index);
  return Math.max(index, reached);
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: "hidden" },
  row: { flex: 1, flexDirection: "row" },
});
