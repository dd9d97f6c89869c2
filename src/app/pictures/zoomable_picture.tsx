import { useEffect, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from "react-native-reanimated";
import { loadPicture, NetworkPicture } from "@/app/common/pictures/network_picture";
import type { PictureSize } from "@/app/common/pictures/network_picture_props";
import { PictureFallback } from "@/app/common/pictures/picture_fallback";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { useKeys, useWheel } from "./mouse_and_keys";
import type { usePaging } from "./use_paging";
import { coveringScale, fitInto, fitted, reach, within, type Zoom, zoomAt } from "./zoom";

interface Props {
  url: string;
  label: string;
  room: PictureSize;
  isShown: boolean;
  /** Moves the pages where there is nothing more of the picture to see. */
  paging: Pick<ReturnType<typeof usePaging>, "begin" | "move" | "end">;
}

export function ZoomablePicture({ url, label, room, isShown, paging }: Props) {
  const { begin, move, end } = paging;
  const area = useRef<View>(null);
  const size = usePictureSize(url);
  const picture = fitInto(size ?? room, room);
  const { get, set, style } = useZoom();
  const before = useSharedValue(fitted);
  const isPaging = useSharedValue(false);
  const touchedAt = useSharedValue({ x: 0, y: 0 });

  const show = (next: Zoom, isAnimated = false) => {
    "worklet";
    set(within(next, picture, room), isAnimated);
  };
  const fromMiddle = (x: number, y: number) => {
    "worklet";
    return { x: x - room.width / 2, y: y - room.height / 2 };
  };
  /** Shows the whole picture, or so near that it fills the room. */
  const toggle = (x: number, y: number) => {
    "worklet";
    const near = Math.max(1.5, coveringScale(picture, room));
    const isWhole = get().scale < 1.01;
    show(isWhole ? zoomAt(fitted, near, fromMiddle(x, y)) : fitted, true);
  };

  const pan = Gesture.Pan()
    .maxPointers(1)
    .onBegin(({ absoluteX, absoluteY }) => touchedAt.set({ x: absoluteX, y: absoluteY }))
    .onStart(({ absoluteX, absoluteY }) => {
      const now = get();
      before.set(now);
      // The translation begins here: it is 0.
      const { x, y } = touchedAt.get();
      const rest = reach(picture.width, room.width, now.scale) - now.x * Math.sign(absoluteX - x);
      const isSideways = Math.abs(absoluteX - x) > Math.abs(absoluteY - y);
      isPaging.set(now.scale < 1.01 || (isSideways && rest < 1));
      begin();
    })
    .onUpdate(({ translationX, translationY }) => {
      const { scale, x, y } = before.get();
      if (isPaging.get()) move(translationX);
      else show({ scale, x: x + translationX, y: y + translationY });
    })
    .onEnd(({ velocityX }) => {
      if (isPaging.get()) end(velocityX);
    });

  const pinchStart = useSharedValue({ x: 0, y: 0 });
  const pinch = Gesture.Pinch()
    .onStart(({ focalX, focalY }) => {
      before.set(get());
      pinchStart.set(fromMiddle(focalX, focalY));
    })
    .onUpdate(({ scale, focalX, focalY, numberOfPointers }) => {
      // Of the two fingers one is lifted first, and the point between them would jump to the other.
      if (numberOfPointers < 2) return;
      const from = before.get();
      show(zoomAt(from, from.scale * scale, pinchStart.get(), fromMiddle(focalX, focalY)));
    });
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .onEnd(({ x, y }) => toggle(x, y));

  const zoomBy = (factor: number, x = room.width / 2, y = room.height / 2) =>
    show(zoomAt(get(), get().scale * factor, fromMiddle(x, y)));
  useWheel(area, zoomBy);
  useKeys((key) => {
    if (isShown && key === "+") zoomBy(1.5);
    if (isShown && key === "-") zoomBy(1 / 1.5);
  });

  // Who comes back to a picture sees all of it again.
  useEffect(() => {
    if (!isShown) set(fitted, true);
  }, [isShown, set]);

  return (
    <GestureDetector
      gesture={Gesture.Race(doubleTap, Gesture.Simultaneous(pinch, pan))}
      touchAction="none"
    >
      <View ref={area} style={[room, styles.room]}>
        {size ? (
          <Animated.View style={[StyleSheet.absoluteFill, style]}>
            <NetworkPicture
              url={url}
              fit="contain"
              label={label}
              isFirst
              isZoomable
              fallback={<PictureFallback />}
              style={StyleSheet.absoluteFill}
            />
          </Animated.View>
        ) : (
          <CentredSpinner />
        )}
      </View>
    </GestureDetector>
  );
}

function useZoom() {
  const scale = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const style = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }, { scale: scale.get() }],
  }));
  const [methods] = useState(() => ({
    get: (): Zoom => {
      "worklet";
      return { scale: scale.get(), x: x.get(), y: y.get() };
    },
    set: (next: Zoom, isAnimated: boolean) => {
      "worklet";
      scale.set(isAnimated ? withTiming(next.scale) : next.scale);
      x.set(isAnimated ? withTiming(next.x) : next.x);
      y.set(isAnimated ? withTiming(next.y) : next.y);
    },
  }));
  return { ...methods, style };
}

/** The size isn't known while the picture is on its way. A picture that can't be had is 0 × 0. */
function usePictureSize(url: string): PictureSize | undefined {
  const [loaded, setLoaded] = useState<{ url: string; size: PictureSize }>();
  useEffect(() => {
    let isGone = false;
    void loadPicture(url).then((size = { width: 1, height: 1 }) => {
      if (!isGone) setLoaded({ url, size });
    });
    return () => {
      isGone = true;
    };
  }, [url]);
  return loaded?.url === url ? loaded.size : undefined;
}

const styles = StyleSheet.create({ room: { overflow: "hidden" } });
