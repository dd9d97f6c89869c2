/*
 * Renders a small centred row with a flag icon and a link that leads to the page for reporting one
 * listing. Nothing is sent from here: a tap pushes the "/report_ad" route and hands it the
 * product's id under the name adId, and only the text is tappable, not the flag.
 */
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";

export function ReportAd({ productId }: { productId: string }) {
  return (
    <View style={styles.row}>
      <ZIcon icon={icons.flag} size={16} color={colors.link} />
      <TextLink
        text={t("report_this_ad")}
        onTap={() => push("/report_ad", { adId: productId })}
        style={textTheme.bodyMedium}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", alignSelf: "center", gap: 8 },
});
