import { createContext, type ReactNode, useContext, useEffect, useState } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import Animated, {
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { grey, withOpacity, zarnelColorsPalette } from "../tokens/colors";
import { material } from "../tokens/material";
import { useScreenSize } from "../screen_size";
import { type Overlay, openOverlays } from "./open_overlays";

const CloseOverlay = createContext<(result?: unknown) => void>(() => {});

/** Closes the sheet or dialog that this view stands in, with a result for whoever opened it. */
export function useCloseOverlay(): (result?: unknown) => void {
  return useContext(CloseOverlay);
}

/** The one place above the pages where sheets and dialogs appear. */
export function OverlayHost() {
  const overlays = useBlocState(openOverlays);
  return overlays.map((overlay) => <OverlayLayer key={overlay.id} overlay={overlay} />);
}

function OverlayLayer({ overlay }: { overlay: Overlay }) {
  const { id, options, build, isLeaving } = overlay;
  const isSheet = options.kind === "sheet";
  const { height } = useScreenSize();
  const shown = useSharedValue(0);
  const [close] = useState(() => (result?: unknown) => openOverlays.closeOverlay(id, result));

  useEffect(() => {
    const duration = isSheet
      ? material.sheet[isLeaving ? "exitMs" : "enterMs"]
      : material.dialog.fadeMs;
    const easing = Easing.bezier(...material.curves.standard);
    shown.value = withTiming(isLeaving ? 0 : 1, { duration, easing }, () => {
      if (isLeaving) scheduleOnRN(removeOverlay, id);
    });
  }, [id, isSheet, isLeaving, shown]);

  const barrier = useAnimatedStyle(() => ({ opacity: shown.value }));
  const content = useAnimatedStyle(() =>
    isSheet
      ? { transform: [{ translateY: interpolate(shown.value, [0, 1], [height, 0]) }] }
      : { opacity: shown.value },
  );

  return (
    <View style={StyleSheet.absoluteFill} pointerEvents={isLeaving ? "none" : "auto"}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.barrier, barrier]}>
        <Pressable
          style={StyleSheet.absoluteFill}
          accessible={false}
          onPress={options.isDismissible ? () => close() : undefined}
        />
      </Animated.View>
      <CloseOverlay value={close}>
        <View style={isSheet ? styles.sheetPlace : styles.dialogPlace}>
          <Animated.View role="dialog" aria-modal style={[isSheet && styles.sheet, content]}>
            {build()}
          </Animated.View>
        </View>
      </CloseOverlay>
    </View>
  );
}

const removeOverlay = (id: number) => openOverlays.remove(id);

interface SheetChoices {
  backgroundColor?: string;
  enableDrag?: boolean;
  isDismissible?: boolean;
  isScrollControlled?: boolean;
}

export function showZarnelModalBottomSheet<Result = unknown>(
  build: () => ReactNode,
  {
    backgroundColor,
    enableDrag = true,
    isDismissible = true,
    isScrollControlled = false,
  }: SheetChoices = {},
) {
  return openOverlays.open<Result>(
    { kind: "sheet", backgroundColor, enableDrag, isDismissible, isScrollControlled },
    build,
  );
}

export function showZarnelDialog<Result = unknown>(
  build: () => ReactNode,
  { barrierDismissible = true } = {},
) {
  return openOverlays.open<Result>({ kind: "dialog", isDismissible: barrierDismissible }, build);
}

const styles = StyleSheet.create({
  barrier: { backgroundColor: withOpacity(grey[800], 0.4) },
  sheetPlace: { flex: 1, justifyContent: "flex-end", pointerEvents: "box-none" },
  sheet: { backgroundColor: zarnelColorsPalette.white, maxHeight: "90%" },
  dialogPlace: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    pointerEvents: "box-none",
  },
});
