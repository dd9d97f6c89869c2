import { StyleSheet, View, type ViewStyle } from "react-native";
import { icons } from "../icons";
import { AnimatedView } from "../motion/keyframes";
import { zarnelColorsPalette as colors, primary, withOpacity } from "../tokens/colors";
import { ZIcon } from "../z_icon";
import { ZText } from "../z_text";

export type StepState = "indexed" | "editing" | "complete" | "disabled" | "error";

interface StepMarkerProps {
  state: StepState;
  /** Set when one is at this step or beyond it. */
  isReached: boolean;
}

/** The circle tells how far a step is. With an error it turns into a triangle. */
export function StepMarker({ state, isReached }: StepMarkerProps) {
  const isWrong = state === "error";
  return (
    <View style={styles.box}>
      <AnimatedView
        style={[
          styles.circle,
          isReached ? styles.reached : styles.ahead,
          { opacity: isWrong ? 0 : 1 },
        ]}
      >
        <Glyph state={state} />
      </AnimatedView>
      <AnimatedView style={[styles.triangle, { opacity: isWrong ? 1 : 0 }]}>
        <View style={styles.shape} />
        <ZText aria-hidden style={styles.exclamation}>
          !
        </ZText>
      </AnimatedView>
    </View>
  );
}

function Glyph({ state }: Pick<StepMarkerProps, "state">) {
  if (state === "complete") return <ZIcon icon={icons.check} size={11} color={colors.white} />;
  if (state === "editing") return <ZIcon icon={icons.pencil} size={8} color={colors.white} />;
  return <View style={styles.dot} />;
}

const size = 15;
const changing = {
  transitionProperty: ["opacity", "width", "height", "backgroundColor"],
  transitionDuration: "200ms",
} as ViewStyle;

const styles = StyleSheet.create({
  box: { width: size, height: size, alignItems: "center", justifyContent: "center" },
  circle: { ...changing, alignItems: "center", justifyContent: "center", borderRadius: size / 2 },
  reached: { width: size, height: size, backgroundColor: primary.main },
  ahead: { width: 13, height: 13, backgroundColor: withOpacity(primary.main, 0.4) },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: colors.white },
  triangle: { ...changing, ...StyleSheet.absoluteFill, alignItems: "center" },
  shape: {
    width: 0,
    height: 0,
    borderLeftWidth: size / 2,
    borderRightWidth: size / 2,
    borderBottomWidth: 13,
    borderLeftColor: "transparent",
    borderRightColor: "transparent",
    borderBottomColor: colors.error,
  },
  exclamation: {
    position: "absolute",
    bottom: 1,
    fontSize: 10,
    lineHeight: 12,
    color: colors.white,
  },
});
