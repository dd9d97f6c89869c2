import { StyleSheet, View } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { ShimmerEffect } from "./placeholders/shimmer_effect";
import { primary } from "./tokens/colors";
import { material } from "./tokens/material";

/** The line along which light runs while the rest of a page is on its way. */
export function LoadingLine() {
  return (
    <View collapsable={false} role="progressbar" aria-label={lookup("loading")}>
      <ShimmerEffect style={styles.line} color={primary[200]} highlight={primary.main} />
    </View>
  );
}

const styles = StyleSheet.create({ line: { height: material.linearProgress.height } });
