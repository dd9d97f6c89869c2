import { StyleSheet, View } from "react-native";
import { Divider } from "@/packages/zarnel_ui/divider";
import { ShimmerEffect } from "@/packages/zarnel_ui/placeholders/shimmer_effect";
import { TextShimmer } from "@/packages/zarnel_ui/placeholders/text_shimmer";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";

/** Keeps the room of what a profile tells, so that the listings below stay where they are. */
export function UserInfoShimmer() {
  return (
    <>
      <Divider />
      <View style={styles.statistics}>
        <TextShimmer height={textTheme.bodyMedium.lineHeight} width="45%" />
        <TextShimmer height={textTheme.bodyMedium.lineHeight} width="60%" />
        <TextShimmer height={textTheme.bodyMedium.lineHeight} width="65%" />
      </View>
      <View style={styles.follow}>
        <ShimmerEffect style={styles.button} />
        <View style={styles.followers} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  statistics: { gap: 8 },
  follow: { gap: 6 },
  button: { height: 40, borderRadius: 4 },
  followers: { height: textTheme.bodySmall.lineHeight },
});
