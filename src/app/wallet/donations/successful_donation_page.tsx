import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useClosePage } from "@/app/routing/use_page";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function SuccessfulDonationPage({ charity }: { charity: string }) {
  const closePage = useClosePage();
  return (
    <ScreenWrapperWithBottomActionButton
      title={t("donation.successful_donation.app_bar_title")}
      backgroundColor={zarnelColorsPalette.white}
      label={t("donation.successful_donation.back_to_wallet")}
      onPress={() => closePage()}
    >
      <View style={styles.content}>
        <ZText type="titleMedium">
          {t("donation.successful_donation.thanks_for_donating", { args: [charity] })}
        </ZText>
        <ZText>{t("donation.successful_donation.thank_text")}</ZText>
      </View>
    </ScreenWrapperWithBottomActionButton>
  );
}

const styles = StyleSheet.create({ content: { gap: 16, padding: 16 } });
