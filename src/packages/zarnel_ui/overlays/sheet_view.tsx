import { KeyboardAvoidingView, StyleSheet } from "react-native";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { scheduleOnRN } from "react-native-worklets";
import { grey, withOpacity } from "../tokens/colors";
import { material } from "../tokens/material";
import { zThemeData } from "../tokens/theme";
import { SnackbarRoom } from "./above_snackbar";
import { dragArea } from "./drag_area";
import { type Overlay, openOverlays, type SheetOptions } from "./open_overlays";
import { Inside, useShown, Veil } from "./overlay_parts";

const { enterMs, exitMs } = material.sheet;
const close = (id: number) => openOverlays.closeOverlay(id);

/** The sheet stands at the foot of the screen. */
export function SheetView({ overlay, options }: { overlay: Overlay; options: SheetOptions }) {
  const { id, isKept = false } = overlay;
  const { enableDrag, isScrollControlled, style } = options;
  const { top, bottom } = useSafeAreaInsets();
  const shown = useShown(overlay, enterMs, exitMs);
  const height = useSharedValue(1);
  const touchedAt = useSharedValue(0);

  const drag = Gesture.Pan()
    .enabled(enableDrag && !isKept)
    .hitSlop(dragArea)
    .activeOffsetY(10)
    .failOffsetY(-10)
    .onBegin(({ absoluteY }) => touchedAt.set(absoluteY))
    .onUpdate(({ translationY }) => shown.set(1 - Math.max(0, translationY) / height.get()))
    .onEnd(({ absoluteY, velocityY }) => {
      // A busy phone may hear of a whole drag at once: then the sheet hasn't followed it.
      const isHalfway = absoluteY - touchedAt.get() > height.get() / 2;
      if (velocityY > 700 || (velocityY >= 0 && isHalfway)) scheduleOnRN(close, id);
      else shown.set(withTiming(1, { duration: exitMs }));
    });
  const moving = useAnimatedStyle(() => ({
    transform: [{ translateY: `${(1 - shown.get()) * 100}%` }],
  }));

  return (
    <>
      <Veil overlay={overlay} shown={shown} color={withOpacity(grey[800], 0.4)} />
      <KeyboardAvoidingView
        behavior="padding"
        enabled={isScrollControlled}
        style={[styles.place, { paddingTop: top }]}
      >
        <GestureDetector gesture={drag}>
          <Animated.View
            style={[
              styles.sheet,
              !isScrollControlled && styles.lowSheet,
              { paddingBottom: bottom },
              style,
              moving,
            ]}
            onLayout={(event) => height.set(event.nativeEvent.layout.height)}
          >
            <Inside overlay={overlay} />
            <SnackbarRoom />
          </Animated.View>
        </GestureDetector>
      </KeyboardAvoidingView>
    </>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, justifyContent: "flex-end", pointerEvents: "box-none" },
  sheet: { ...zThemeData.bottomSheetThemeData, maxHeight: "100%", overflow: "hidden" },
  lowSheet: { maxHeight: "90%" },
});
