/*
 * Renders a coloured banner saying that the listing was missed, with a second line that points to
 * the similar listings below when there are some.
 */
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface Props {
  /**
   * When false the second line is dropped, so that the banner doesn't point to an empty place. The
   * minimum height of 70 stays either way.
   */
  hasSimilar: boolean;
}

/** Leads those who came too late to what can still be had. */
export function SoldProductMissedItBannerWidget({ hasSimilar }: Props) {
  return (
    <View style={styles.banner}>
      <ZText style={styles.text}>{t("missed_it")}</ZText>
      {hasSimilar && <ZText style={styles.text}>{t("check_for_similar_items_below")}</ZText>}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    minHeight: 70,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: primary.main,
  },
  text: { color: colors.white, fontWeight: "500", textAlign: "center" },
});
