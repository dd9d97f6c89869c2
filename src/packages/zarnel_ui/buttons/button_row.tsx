import { Children, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { InButtonRow } from "./button_surface";

/** The buttons are as wide and as high as each other. Where a label doesn't fit, they stand one below the other. */
export function ButtonRow({ children }: { children: ReactNode }) {
  const buttons = Children.toArray(children);
  const minWidth = `${100 / buttons.length - 3}%` as const;
  return (
    <InButtonRow value={true}>
      <View style={styles.row}>
        {buttons.map((button, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a button is its place
          <View key={index} style={[styles.place, { minWidth }]}>
            {button}
          </View>
        ))}
      </View>
    </InButtonRow>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  place: { flexGrow: 1, flexShrink: 1, maxWidth: "100%" },
});
