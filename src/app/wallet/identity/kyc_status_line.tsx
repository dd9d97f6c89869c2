import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import type { PaymentProfile } from "@/core/data/models/payment_profile";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** Says whether the person's identity documents were accepted. */
export function KycStatusLine({ profile }: { profile: PaymentProfile }) {
  const { text, icon, color } = lookOf(profile);
  return (
    <View style={styles.line}>
      <ZIcon icon={icon} size={14} color={color} />
      <ZText style={styles.text}>
        {t("kyc_status")}
        <ZText style={styles.bold}>{`: ${t(text)} `}</ZText>
        <LinkTextSpan text={`(${t("kyc_whats_this")})`} onTap={() => openArticle(Links.kyc)} />
      </ZText>
    </View>
  );
}

/** What was accepted counts, also while newer documents are being checked. */
function lookOf({ kycStatus }: PaymentProfile) {
  if (kycStatus?.isValidated) {
    return { text: "kyc_statuses.validated", icon: icons.checkCircle, color: colors.success };
  }
  if (kycStatus?.pendingValidation) {
    return { text: "kyc_statuses.pending_validaton", icon: icons.alert, color: colors.warning };
  }
  return { text: "kyc_statuses.not_validated", icon: icons.alert, color: colors.error };
}

const styles = StyleSheet.create({
  line: { flexDirection: "row", alignItems: "center", gap: 8 },
  text: { flex: 1 },
  bold: { fontWeight: "700" },
});
