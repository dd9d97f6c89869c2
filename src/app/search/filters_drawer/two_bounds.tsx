import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { hasLargeTexts } from "@/packages/zarnel_ui/screen_size";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** The bounds stand side by side, or one below the other where a price in large digits needs all the width. */
export function TwoBounds({ min, max }: { min: ReactNode; max: ReactNode }) {
  const isStacked = hasLargeTexts();
  const style = [styles.bound, !isStacked && styles.half];
  return (
    <View style={isStacked ? styles.column : styles.row}>
      <View style={style}>{min}</View>
      {!isStacked && <ZText>—</ZText>}
      <View style={style}>{max}</View>
    </View>
  );
}

/** Names a bound where its filter's title isn't seen. */
export const nameOfBound = (filter: string, bound: string) => `${filter}, ${bound}`;

const styles = StyleSheet.create({
  column: { gap: 8 },
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  bound: { borderRadius: 4, backgroundColor: "white" },
  half: { flex: 1 },
});
