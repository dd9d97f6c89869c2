import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { material, shadow } from "../tokens/material";
import { mainTheme, zThemeData } from "../tokens/theme";

interface ZCardProps {
  color?: string;
  /** The card floats so far above the page. */
  elevation?: number;
  /** Margin, padding and the like. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function ZCard({ color, elevation, style, children }: ZCardProps) {
  return (
    <View
      style={[
        styles.card,
        color !== undefined && { backgroundColor: color },
        elevation !== undefined && {
          boxShadow: "none",
          ...shadow(elevation, mainTheme.shadowColor),
        },
        style,
      ]}
    >
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...zThemeData.cardTheme, margin: material.card.margin },
});
