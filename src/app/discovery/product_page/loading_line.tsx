/*
 * Draws a shimmering bar as high as the theme's linear progress indicator, and gives it the
 * progressbar role with a translated label so that assistive technology can tell of the wait.
 */
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { ShimmerEffect } from "@/packages/zarnel_ui/placeholders/shimmer_effect";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";

/** The rest of the page is on its way. */
export function LoadingLine() {
  return (
    <View role="progressbar" aria-label={t("loading")}>
      <ShimmerEffect style={styles.line} color={primary[200]} highlight={primary.main} />
    </View>
  );
}

const styles = StyleSheet.create({ line: { height: material.linearProgress.height } });
