import { useEffect, useId, useRef, useState } from "react";
import { KeyboardAvoidingView, Pressable, StyleSheet, View } from "react-native";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { scheduleOnRN } from "react-native-worklets";
import { grey, withOpacity } from "../tokens/colors";
import { material } from "../tokens/material";
import { zThemeData } from "../tokens/theme";
import { SurroundingOverlay } from "./close_overlay";
import { moveFocusInto } from "./focus";
import { type Overlay, openOverlays } from "./open_overlays";

const remove = (id: number) => openOverlays.remove(id);

/** A sheet or dialog with the veil behind it, from its coming to its going. */
export function OverlayView({ overlay }: { overlay: Overlay }) {
  const { id, options, build, isLeaving } = overlay;
  const isSheet = options.kind === "sheet";
  const { top, bottom } = useSafeAreaInsets();
  const titleId = useId();
  const content = useRef<View>(null);
  /** From 0, out of sight, to 1, in its place. */
  const shown = useSharedValue(0);
  const height = useSharedValue(1);
  const [close] = useState(() => (result?: unknown) => openOverlays.closeOverlay(id, result));

  useEffect(() => {
    shown.set(
      withTiming(isLeaving ? 0 : 1, timing(isSheet, isLeaving), () => {
        if (isLeaving) scheduleOnRN(remove, id);
      }),
    );
  }, [id, isSheet, isLeaving, shown]);

  useEffect(() => moveFocusInto(content.current), []);

  const drag = Gesture.Pan()
    .enabled(isSheet && options.enableDrag)
    .activeOffsetY(10)
    .failOffsetY(-10)
    .onUpdate(({ translationY }) => shown.set(1 - Math.max(0, translationY) / height.get()))
    .onEnd(({ velocityY }) => {
      if (velocityY > 700 || (velocityY >= 0 && shown.get() < 0.5)) scheduleOnRN(close);
      else shown.set(withTiming(1, { duration: material.sheet.exitMs }));
    });

  const veilStyle = useAnimatedStyle(() => ({ opacity: shown.get() }));
  const sheetStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: `${(1 - shown.get()) * 100}%` }],
  }));

  const inside = (
    <SurroundingOverlay value={{ close, titleId }}>
      <View
        ref={content}
        role="dialog"
        aria-modal
        aria-labelledby={titleId}
        tabIndex={-1}
        style={styles.content}
      >
        {build()}
      </View>
    </SurroundingOverlay>
  );

  return (
    <>
      <Animated.View style={[StyleSheet.absoluteFill, styles.veil, veilStyle]}>
        <Pressable
          accessible={false}
          tabIndex={-1}
          style={StyleSheet.absoluteFill}
          onPress={() => options.isDismissible && close()}
        />
      </Animated.View>
      <KeyboardAvoidingView
        behavior="padding"
        enabled={!isSheet || options.isScrollControlled}
        style={[styles.place, { paddingTop: top }, !isSheet && styles.dialogPlace]}
      >
        {isSheet ? (
          <GestureDetector gesture={drag}>
            <Animated.View
              style={[
                styles.sheet,
                !options.isScrollControlled && styles.lowSheet,
                { paddingBottom: bottom },
                options.style,
                sheetStyle,
              ]}
              onLayout={(event) => height.set(event.nativeEvent.layout.height)}
            >
              {inside}
            </Animated.View>
          </GestureDetector>
        ) : (
          <Animated.View
            style={[styles.dialog, { marginBottom: marginVertical + bottom }, veilStyle]}
          >
            {inside}
          </Animated.View>
        )}
      </KeyboardAvoidingView>
    </>
  );
}

function timing(isSheet: boolean, isLeaving: boolean) {
  const { sheet, dialog, curves } = material;
  const sheetTime = isLeaving ? sheet.exitMs : sheet.enterMs;
  return {
    duration: isSheet ? sheetTime : dialog.fadeMs,
    easing: Easing.bezier(...curves.standard),
  };
}

const { marginHorizontal, marginVertical, minWidth } = material.dialog;

const styles = StyleSheet.create({
  veil: { backgroundColor: withOpacity(grey[800], 0.4) },
  place: { flex: 1, justifyContent: "flex-end", pointerEvents: "box-none" },
  sheet: { ...zThemeData.bottomSheetThemeData, maxHeight: "100%", overflow: "hidden" },
  lowSheet: { maxHeight: "90%" },
  dialogPlace: {
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: marginHorizontal,
  },
  dialog: { flexShrink: 1, minWidth, maxWidth: "100%", marginTop: marginVertical },
  content: { flexShrink: 1 },
});
