import { StyleSheet, View } from "react-native";
import { useScreenSize } from "../screen_size";
import { textTheme } from "../tokens/text_theme";
import { ShimmerEffect } from "./shimmer_effect";

const title = textTheme.titleMedium.lineHeight;
const line = textTheme.bodyMedium.lineHeight;

export function ProductPageShimmer() {
  const { width, height } = useScreenSize();
  return (
    <View>
      <ShimmerEffect style={{ height: height / 2 }} />
      <View style={styles.titles}>
        <ShimmerEffect style={[styles.text, { height: title }]} />
        <ShimmerEffect style={[styles.text, { height: title, width: width / 2 }]} />
      </View>
      {["first", "second", "third"].map((each) => (
        <ShimmerEffect key={each} style={[styles.text, styles.line]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  titles: { gap: 30, paddingHorizontal: 16, paddingTop: 25, paddingBottom: 20 },
  text: { borderRadius: 16 },
  line: { height: line, margin: 16 },
});
