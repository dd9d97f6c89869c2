import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function FreeEscrowBanner() {
  return (
    <View style={styles.banner}>
      <ZText style={styles.text}>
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

const styles = StyleSheet.create({
  banner: { flexDirection: "row", alignItems: "center", gap: 10 },
  text: { flex: 1, color: grey[800] },
  gift: { padding: 8, borderRadius: 4, backgroundColor: colors.white },
});
