import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { sizeBeside } from "../tokens/text_theme";
import { zThemeData } from "../tokens/theme";
import { ShimmerEffect } from "./shimmer_effect";
import { TextShimmer } from "./text_shimmer";

/** Takes the place of a listing's card, in the size that it is given. */
export function AdListingShimmer({
  style,
  isStill,
}: {
  style?: StyleProp<ViewStyle>;
  isStill?: boolean;
}) {
  return (
    <View style={[styles.card, style]}>
      <ShimmerEffect isStill={isStill} style={styles.picture} />
      <View style={styles.texts}>
        <TextShimmer isStill={isStill} height={sizeBeside("bodyMedium")} />
        <TextShimmer isStill={isStill} height={sizeBeside("labelLarge")} width="25%" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...zThemeData.cardTheme, margin: 0 },
  picture: { flex: 1 },
  texts: { gap: 10, padding: 10, paddingTop: 14 },
});
