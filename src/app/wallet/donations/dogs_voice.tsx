import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { EditIconButton } from "@/packages/zarnel_ui/controls/edit_icon_button";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** There is no other charity to choose yet. */
export function DogsVoice() {
  const organization = t("dogs-voice.charity_organization");
  return (
    <View style={styles.charity}>
      <ZText style={styles.bold}>{organization}</ZText>
      <View style={styles.name}>
        <ZPicture path="assets/images/icon_charity.svg" width={32} />
        <View style={styles.texts}>
          <ZText>{t("dogs-voice.charity_organization_name")}</ZText>
          <ZText type="bodySmall">{t("dogs-voice.charity_organization_subtitle")}</ZText>
        </View>
        <EditIconButton isDisabled label={`${t("edit")}: ${organization}`} />
      </View>
      <ZText role="heading" aria-level={2} type="titleSmall" style={styles.purpose}>
        {t("dogs-voice.dogs_voice")}
      </ZText>
      <ZText>{t("dogs-voice.purpose")}</ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  charity: { gap: 12, padding: 16 },
  bold: { fontWeight: "700" },
  name: { flexDirection: "row", alignItems: "center", gap: 12 },
  texts: { flex: 1, gap: 4 },
  purpose: { marginTop: 8 },
});
