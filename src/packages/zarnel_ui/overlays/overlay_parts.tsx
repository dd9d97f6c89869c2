import { useEffect, useId, useRef, useState } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { material } from "../tokens/material";
import { SurroundingOverlay } from "./close_overlay";
import { moveFocusInto } from "./focus";
import { mayBeDismissed, type Overlay, openOverlays } from "./open_overlays";

const remove = (id: number) => openOverlays.remove(id);
const easing = Easing.bezier(...material.curves.standard);

/** How far an overlay is in sight: from 0 to 1 when it comes, and back before it is gone. */
export function useShown({ id, isLeaving }: Overlay, enterMs: number, exitMs = enterMs) {
  const shown = useSharedValue(0);
  useEffect(() => {
    const timing = { duration: isLeaving ? exitMs : enterMs, easing };
    shown.set(
      withTiming(isLeaving ? 0 : 1, timing, () => {
        if (isLeaving) scheduleOnRN(remove, id);
      }),
    );
  }, [id, isLeaving, enterMs, exitMs, shown]);
  return shown;
}

interface VeilProps {
  overlay: Overlay;
  shown: SharedValue<number>;
  color: string;
}

/** Dims what is below. A tap on it closes the overlay that may be dismissed. */
export function Veil({ overlay, shown, color }: VeilProps) {
  const style = useAnimatedStyle(() => ({ opacity: shown.get() }));
  const dismiss = () => {
    if (mayBeDismissed(overlay)) openOverlays.closeOverlay(overlay.id);
  };
  return (
    <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: color }, style]}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        style={StyleSheet.absoluteFill}
        onPress={dismiss}
      />
    </Animated.View>
  );
}

/** The keyboard and the screen reader go into what was opened. */
export function Inside({ overlay: { id, options, build, isKept } }: { overlay: Overlay }) {
  const titleId = useId();
  const label = "label" in options ? options.label : undefined;
  const content = useRef<View>(null);
  const [surrounding] = useState(() => ({
    titleId,
    close: (result?: unknown) => openOverlays.closeOverlay(id, result),
    keep: (isKept: boolean) => openOverlays.keep(id, isKept),
  }));
  useEffect(() => moveFocusInto(content.current), []);
  return (
    <SurroundingOverlay value={{ ...surrounding, isKept }}>
      <View
        ref={content}
        role="dialog"
        aria-modal
        aria-label={label}
        aria-labelledby={label ? undefined : titleId}
        tabIndex={-1}
        importantForAccessibility="yes"
        style={styles.inside}
      >
        {build()}
      </View>
    </SurroundingOverlay>
  );
}

const styles = StyleSheet.create({ inside: { flexShrink: 1, flexGrow: 1 } });
