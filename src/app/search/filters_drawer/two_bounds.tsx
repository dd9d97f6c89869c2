import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** The bounds stand side by side. */
export function TwoBounds({ min, max }: { min: ReactNode; max: ReactNode }) {
  return (
    <View style={styles.row}>
      <View style={styles.bound}>{min}</View>
      <ZText>—</ZText>
      <View style={styles.bound}>{max}</View>
    </View>
  );
}

/** Names a bound where its filter's title isn't seen. */
export const nameOfBound = (filter: string, bound: string) => `${filter}, ${bound}`;

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  bound: { flex: 1, borderRadius: 4, backgroundColor: "white" },
});
