import type { ReactNode, Ref } from "react";
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from "react-native";
import { pressedByKey } from "./keyboard";
import { asTap } from "./last_tap";
import { material } from "./tokens/material";

interface TappableProps
  extends Omit<PressableProps, "children" | "style" | "aria-label" | "onPress"> {
  ref?: Ref<View>;
  /** Without an action nothing can be tapped, and the view is announced as disabled. */
  onPress?: (event: GestureResponderEvent) => void;
  /** Names the view for screen readers, where the texts inside don't. */
  label?: string;
  /** The colour of the veil over what is held down. */
  rippleColor?: string;
  /** A touch still counts so far beyond the edge. */
  hitSlop?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** Whatever can be tapped stands on this: it has a role, answers to the touch and to the keyboard. */
export function Tappable({
  role = "button",
  label,
  onPress,
  disabled,
  rippleColor = material.ripple.dark,
  hitSlop,
  style,
  children,
  ...props
}: TappableProps) {
  const { borderRadius } = StyleSheet.flatten(style) ?? {};
  const tap = asTap(onPress);
  return (
    <Pressable
      {...props}
      {...(role !== "button" && pressedByKey(role === "link" ? "Enter" : " ", tap))}
      {...(hitSlop && hitBesideItsEdge)}
      hitSlop={hitSlop}
      role={role}
      aria-label={label}
      disabled={disabled || !onPress}
      onPress={tap}
      style={style}
    >
      {({ pressed }) => (
        <>
          {children}
          {pressed && (
            <View style={[styles.veil, { borderRadius, backgroundColor: rippleColor }]} />
          )}
        </>
      )}
    </Pressable>
  );
}

/** The browser knows no `hitSlop`: there, a rule of index.html makes 44 pixels of what is smaller. */
const hitBesideItsEdge: object = { dataSet: { small: "" } };

const styles = StyleSheet.create({
  veil: { ...StyleSheet.absoluteFill, pointerEvents: "none" },
});
