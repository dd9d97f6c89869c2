import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ConsentActions } from "./consent_actions";
import { PrivacyConsentMinimalCubit } from "./privacy_consent_cubit";

export const PrivacyView = {
  /** Only a decision closes the sheet. */
  show: async (): Promise<void> => {
    const options = { isScrollControlled: true, isDismissible: false, enableDrag: false };
    await showZarnelModalBottomSheet(() => <PrivacyModalView />, options).result;
  },

  /** Opens the settings; true once they were saved. */
  route: async (): Promise<boolean> => (await push("/privacy_consent_page").result) === true,
};

function PrivacyModalView() {
  return (
    <Provide all={[provide(PrivacyConsentMinimalCubit, () => new PrivacyConsentMinimalCubit())]}>
      <Choice />
    </Provide>
  );
}

function Choice() {
  const cubit = useBloc(PrivacyConsentMinimalCubit);
  const close = useCloseOverlay();
  const { id } = useOverlayTitle();

  useBlocListener(cubit, (_, { isSubmitted }) => {
    if (isSubmitted) close();
  });

  const customize = async () => {
    if (await PrivacyView.route()) close();
  };

  return (
    <View style={styles.sheet}>
      <ZText id={id}>{t("privacy_agreement_modal.agreement")}</ZText>
      <TextLink text={t("privacy_agreement_modal.customize_prefs")} onTap={customize} />
      <ConsentActions
        outlined={{ label: t("privacy_agreement_modal.cta.disagree"), onPress: cubit.denyAll }}
        filled={{ label: t("privacy_agreement_modal.cta.agree"), onPress: cubit.consentToAll }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ sheet: { padding: 20, gap: 16 } });
