import { useEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Gesture } from "react-native-gesture-handler";
import Animated from "react-native-reanimated";
import { usePaging } from "@/app/pictures/use_paging";
import type { Image } from "@/core/data/models/image";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { SidewaysDrag } from "@/packages/zarnel_ui/scrolling/sideways_drag";
import { IndexedImage } from "./indexed_image";

export interface ThumbnailSlideShowProps {
  title?: string;
  images: readonly Image[];
  /** The opening card showed this picture. */
  placeholderImageUrl?: string;
  /** Called with the place of the picture that is in sight, from when the pictures can be swiped. */
  onPhoto: (index: number) => void;
}

/** Each photo is as wide as the screen. */
export function ThumbnailSlideShow({
  title = "",
  images,
  placeholderImageUrl,
  onPhoto,
}: ThumbnailSlideShowProps) {
  const { width } = useScreenSize();
  const { index, row, begin, move, end } = usePaging({ count: images.length, width });
  const reached = useReached(index);
  useEffect(() => onPhoto(index), [index, onPhoto]);

  const swipe = Gesture.Pan()
    // An only photo leaves the swipe to what lies around it.
    .enabled(images.length > 1)
    .activeOffsetX([-10, 10])
    .failOffsetY([-12, 12])
    .onStart(begin)
    .onUpdate(({ translationX }) => move(translationX))
    .onEnd(({ velocityX }) => end(velocityX));
  const pressedAt = useRef(0);
  /** The browser takes the end of a swipe with the mouse for a click. */
  const inBrowser: object = {
    onPointerDown({ clientX }: MouseEvent) {
      pressedAt.current = clientX;
    },
    onClick(event: MouseEvent) {
      if (Math.abs(event.clientX - pressedAt.current) > 10) event.stopPropagation();
    },
  };

  return (
    <SidewaysDrag gesture={swipe}>
      <View {...inBrowser} style={styles.window}>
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
      </View>
    </SidewaysDrag>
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
