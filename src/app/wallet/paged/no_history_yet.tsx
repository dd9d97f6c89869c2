import { StyleSheet, View } from "react-native";
import { Links } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { InfoClickText } from "@/app/payment/info_click_text";
import { locate } from "@/core/locator";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** Also leads to where one can read how money comes and goes. */
export function NoHistoryYet({ text }: { text: string }) {
  return (
    <View style={styles.notice}>
      <ZText style={styles.text}>{text}</ZText>
      <InfoClickText
        text={t("get_more_info")}
        url={Links.despositsAndWithdrawlsInfo(locate("environment").supportMainPage)}
        fontSize={14}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { alignItems: "center", gap: 8, paddingHorizontal: 16 },
  text: { textAlign: "center" },
});
