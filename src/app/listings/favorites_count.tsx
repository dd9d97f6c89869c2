/*
 * Draws a translucent strip with a number and a small heart along the bottom edge of the view it
 * is placed in, and nothing while the number is unknown.
 */
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { icons } from "@/packages/zarnel_ui/icons";
import {
  zarnelColorsPalette as colors,
  grey,
  withOpacity,
} from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function FavoritesCount({ count }: { count: number | undefined }) {
  // Only an unknown count hides the strip; 0 is a count too and is drawn.
  if (count === undefined) return null;
  return (
    <View style={styles.strip}>
      <ZText type="bodySmall" style={styles.count}>
        {count}
      </ZText>
      <ZIcon icon={icons.heartFilled} label={t("favorites")} size={9} color={colors.white} />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "flex-end",
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 2,
    backgroundColor: withOpacity(grey.main, 0.4),
  },
  count: { color: colors.white },
});
