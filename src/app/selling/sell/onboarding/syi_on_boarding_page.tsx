import { type ReactNode, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { useClosePage } from "@/app/routing/use_page";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { RefreshUser } from "@/app/session/authentication_event";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { icons } from "@/packages/zarnel_ui/icons";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { mainTheme } from "@/packages/zarnel_ui/tokens/theme";
import { usePageTitle } from "@/packages/zarnel_ui/use_page_title";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ActivateSellerCubit } from "./activate_seller_cubit";
import { PhoneValidationPage } from "./phone_validation_page";

/** Shown to those who never sold before. */
export function SyiOnBoardingPage({ onSeller }: { onSeller: () => void }) {
  const [cubit] = useState(() => new ActivateSellerCubit());
  const { requestInProgress } = useBlocState(cubit);
  const session = useBloc(AuthenticationBloc);
  const close = useClosePage();
  usePageTitle(t("syi_on_boarding_page.start_selling"));

  const verifyPhone = async () => {
    const outcome = await PhoneValidationPage.show();
    if (outcome === "seller") onSeller();
    else if (outcome === undefined) close();
  };
  useBlocListener(cubit, (previous, { status, error }) => {
    if (error && error !== previous.error) tellFailure(error);
    if (status === previous.status) return;
    if (status === "phoneRequired") void verifyPhone();
    if (status !== "onBoardingIsCompleted") return;
    ZarnelSnackbar.success(t("phone_validation_success"));
    session.add(new RefreshUser());
    onSeller();
  });

  return (
    <ScreenWrapperWithBottomActionButton
      label={t("syi_on_boarding_page.post_my_first_ad")}
      isLoading={requestInProgress}
      onPress={() => void cubit.activateSeller()}
    >
      <ZAppBar
        title={null}
        backgroundColor={mainTheme.scaffoldBackgroundColor}
        backIconColor={grey[800]}
        statusBarIcons="dark"
      />
      <ScrollView contentContainerStyle={styles.content}>
        <ZPicture path="assets/images/seller-intro.svg" width="40%" />
        <ZText role="heading" aria-level={1} type="titleMedium" style={styles.title}>
          {t("syi_on_boarding_page.start_selling")}
        </ZText>
        <Row icon={icons.sell} text={t("syi_on_boarding_page.post_your_ad")} />
        <Row icon={icons.chat} text={t("syi_on_boarding_page.zarnel_chat")} />
        <Row icon={icons.protectedPayment} text={t("syi_on_boarding_page.payment")} />
        <Row icon={icons.withdrawMoney} text={`${t("syi_on_boarding_page.withdraw_charges")} `}>
          <LinkTextSpan text={t("learn_more")} onTap={() => openArticle(Links.zarnelWallet)} />
        </Row>
      </ScrollView>
    </ScreenWrapperWithBottomActionButton>
  );
}

const Row = ({ icon, text, children }: { icon: number; text: string; children?: ReactNode }) => (
  <View style={styles.row}>
    <ZIcon icon={icon} size={20} color={grey[700]} />
    <ZText style={styles.text}>
      {text}
      {children}
    </ZText>
  </View>
);

const styles = StyleSheet.create({
  content: { alignItems: "center", gap: 16, padding: 24 },
  title: { marginTop: 14, textAlign: "center", fontWeight: "500" },
  row: { flexDirection: "row", alignSelf: "stretch", gap: 12 },
  text: { flex: 1, color: grey[700] },
});
