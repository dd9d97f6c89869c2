import { StyleSheet } from "react-native";
import { Gesture } from "react-native-gesture-handler";
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { useScreenSize } from "../screen_size";
import { SidewaysDrag } from "../scrolling/sideways_drag";
import { zarnelColorsPalette } from "../tokens/colors";
import { material, shadow } from "../tokens/material";
import { SnackbarRoom } from "./above_snackbar";
import { type Overlay, openOverlays } from "./open_overlays";
import { Inside, useShown, Veil } from "./overlay_parts";

const { slideMs, elevation } = material.drawer;
const widest = 360;
const close = (id: number) => openOverlays.closeOverlay(id);

/** The drawer stands at the end of the screen, and is as high as that. */
export function DrawerView({ overlay }: { overlay: Overlay }) {
  const { id } = overlay;
  const screen = useScreenSize();
  const width = Math.min(screen.width - material.appBar.height, widest);
  const shown = useShown(overlay, slideMs);
  const touchedAt = useSharedValue(0);

  const drag = Gesture.Pan()
    .activeOffsetX(12)
    .failOffsetX(-12)
    .failOffsetY([-12, 12])
    .onBegin(({ absoluteX }) => touchedAt.set(absoluteX))
    .onUpdate(({ translationX }) => shown.set(1 - Math.max(0, translationX) / width))
    .onEnd(({ absoluteX, velocityX }) => {
      // As with a sheet: the drawer may not have followed the finger.
      const isHalfway = absoluteX - touchedAt.get() > width / 2;
      if (velocityX > 500 || (velocityX >= 0 && isHalfway)) scheduleOnRN(close, id);
      else shown.set(withTiming(1, { duration: slideMs }));
    });
  const moving = useAnimatedStyle(() => ({
    transform: [{ translateX: (1 - shown.get()) * width }],
  }));

  return (
    <>
      <Veil overlay={overlay} shown={shown} color={material.barrier} />
      <SidewaysDrag gesture={drag}>
        <Animated.View style={[styles.drawer, { width }, moving]}>
          <Inside overlay={overlay} />
          <SnackbarRoom />
        </Animated.View>
      </SidewaysDrag>
    </>
  );
}

const styles = StyleSheet.create({
  drawer: {
    position: "absolute",
    top: 0,
    bottom: 0,
    right: 0,
    backgroundColor: zarnelColorsPalette.white,
    ...shadow(elevation),
  },
});
