import { StyleSheet } from "react-native";
import { zarnelColorsPalette as colors, withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function PageCounter({ index, count }: { index: number; count: number }) {
  return (
    <ZText type="titleMedium" style={styles.counter}>
      {`${index + 1}/${count}`}
    </ZText>
  );
}

const styles = StyleSheet.create({
  counter: {
    position: "absolute",
    left: 16,
    bottom: 16,
    color: colors.white,
    textShadowColor: withOpacity("#000000", 0.6),
    textShadowRadius: 4,
    pointerEvents: "none",
  },
});
