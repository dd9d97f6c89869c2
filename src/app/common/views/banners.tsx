import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/links";
import { t } from "@/app/common/t";
import { TextLink } from "@/packages/zarnel_ui/buttons/links";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** Tells what a super seller is. */
export function SuperSellerUserBanner() {
  const learnMore = () => openArticle(Links.howToBecomeSuperSeller);
  return (
    <View style={styles.superSeller}>
      <ZPicture path="assets/images/super_seller_active_image.svg" width={60} height={60} />
      <View style={styles.texts}>
        <ZText type="bodyLarge">{t("super_seller.label")}</ZText>
        <ZText type="bodySmall">{t("super_seller.who_earns_badge")}</ZText>
        <TextLink
          text={t("super_seller.how_to_win_badge")}
          onTap={learnMore}
          alignment="flex-start"
          style={textTheme.bodyMedium}
        />
      </View>
    </View>
  );
}

/** Tells that the buyer protection costs nothing. */
export function FreeEscrowBanner() {
  return (
    <View style={styles.freeEscrow}>
      <ZText style={styles.freeEscrowText}>
        {t("free_promo_explanation_chat_1")}{" "}
        <ZIcon icon={icons.protectedPayment} size={15} color={colors.secondary} />{" "}
        {t("free_promo_explanation_chat_2")}
      </ZText>
      <View style={styles.gift}>
        <ZPicture path="assets/images/escrow_banner/gift.svg" width={30} />
      </View>
    </View>
  );
}

/** Offers to meet instead of sending. */
export function MeetInPersonRow() {
  return (
    <View style={styles.meeting}>
      <ZPicture path="assets/images/meet-in-person.svg" height={50} style={styles.meetingPicture} />
      <ZText style={styles.texts}>{t("meet_in_person_service")}</ZText>
    </View>
  );
}

/** The card companies and the seal that vouch for payments. */
export function PaymentLogos() {
  return (
    <View>
      <ZPicture path="assets/images/mangopay-logos.png" height={45} style={styles.centred} />
      <ZPicture
        path="assets/images/sectigo_trust_seal_md_2x.png"
        height={40}
        style={styles.centred}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  superSeller: { flexDirection: "row", gap: 12 },
  texts: { flex: 1 },
  freeEscrow: { flexDirection: "row", alignItems: "center", gap: 10 },
  freeEscrowText: { flex: 1, color: grey[800] },
  gift: { padding: 8, borderRadius: 4, backgroundColor: colors.white },
  meeting: {
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    padding: 8,
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 6,
  },
  meetingPicture: { borderRadius: 6 },
  centred: { alignSelf: "center" },
});
