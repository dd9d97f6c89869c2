import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { closesKeyboard } from "./focus";
import { useFocusKept } from "./use_focus_kept";
import { visibleTooltip } from "./visible_tooltip";

interface LayerProps {
  /** Set when something lies in front: keys, touches and screen readers pass this layer by. */
  isCovered: boolean;
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A layer has the pages, or a sheet or dialog above them. */
export function Layer({ isCovered, style, children }: LayerProps) {
  return (
    <View
      {...closesKeyboard}
      {...useFocusKept(isCovered)}
      onStartShouldSetResponderCapture={passTouchOn}
      {...{ inert: isCovered }}
      aria-hidden={isCovered}
      style={[style, isCovered && styles.covered]}
    >
      {children}
    </View>
  );
}

/** Whoever goes on has read the tooltip. */
function passTouchOn(): boolean {
  visibleTooltip.hide();
  return false;
}

const styles = StyleSheet.create({ covered: { pointerEvents: "none" } });
