/*
 * Offers a centred link, with a flag beside it, for reporting a listing. A tap opens the report
 * page and passes it the listing's id as adId; nothing is sent from here.
 */
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/links";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function ReportAd({ productId }: { productId: string }) {
  return (
    <View style={styles.row}>
      <ZIcon icon={icons.flag} size={16} color={colors.link} />
      <ZText>
        <LinkTextSpan
          text={t("report_this_ad")}
          onTap={() => push("/report_ad", { adId: productId })}
        />
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", alignSelf: "center", gap: 8 },
});
