/*
 * Draws a short centred text on a tinted card. The caller's style comes last in the array, so it
 * can add margins or override the card's own values.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function Hint({ text, style }: { text: string; style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.card, style]}>
      <ZText style={styles.text}>{text}</ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: 12, borderRadius: 8, backgroundColor: zarnelColorsPalette.orangeTint },
  text: { textAlign: "center" },
});
