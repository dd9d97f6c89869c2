import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { primary } from "../tokens/colors";

interface LinearPercentIndicatorProps {
  /** From 0 to 1. */
  percent: number;
  backgroundColor: string;
  /** Tells screen readers what the bar stands for. */
  label: string;
  leading?: ReactNode;
  trailing?: ReactNode;
}

export function LinearPercentIndicator({
  percent,
  backgroundColor,
  label,
  leading,
  trailing,
}: LinearPercentIndicatorProps) {
  if (percent < 0 || percent > 1) {
    throw new Error("Percent value must be a double between 0 and 1");
  }
  return (
    <View style={styles.row}>
      {leading}
      <View style={styles.place}>
        <View
          role="progressbar"
          aria-label={label}
          aria-valuemin={0}
          aria-valuemax={100}
          aria-valuenow={Math.round(percent * 100)}
          style={[styles.bar, { backgroundColor }]}
        >
          {percent > 0 && (
            <View style={[styles.bar, styles.done, { width: `${percent * 100}%` }]} />
          )}
        </View>
      </View>
      {trailing}
    </View>
  );
}

const height = 12;

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center" },
  place: { flex: 1, paddingHorizontal: 16 },
  bar: { height, borderRadius: height / 2 },
  done: { minWidth: height, backgroundColor: primary.main },
});
