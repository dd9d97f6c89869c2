import { ScrollView, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useClosePage } from "@/app/routing/use_page";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { Divider } from "@/packages/zarnel_ui/divider";
import { ExpandableText } from "@/packages/zarnel_ui/expandable_text/expandable_text";
import { ZSwitch } from "@/packages/zarnel_ui/inputs/z_switch";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ConsentActions } from "./consent_actions";
import { PrivacyConsentCubit } from "./privacy_consent_cubit";

export function PrivacyPageView() {
  return (
    <Provide all={[provide(PrivacyConsentCubit, () => new PrivacyConsentCubit())]}>
      <Settings />
    </Provide>
  );
}

function Settings() {
  const cubit = useBloc(PrivacyConsentCubit);
  const consent = useBlocState(cubit, (state) => state.privacyConsentData);
  const closePage = useClosePage();

  useBlocListener(cubit, (_, { isSubmitted }) => {
    if (!isSubmitted) return;
    ZarnelSnackbar.success(t("privacy_consent_submitted"));
    closePage(true);
  });

  return (
    <View style={styles.page}>
      <ZAppBar title={t("privacy_settings.title")} />
      <ScrollView>
        <PrivacySection
          title={t("privacy_settings.essentials.title")}
          body={t("privacy_settings.essentials.body")}
          value={consent.essentials}
        />
        <Divider />
        <PrivacySection
          title={t("privacy_settings.performance.title")}
          body={t("privacy_settings.performance.body")}
          value={consent.performance}
          onChange={cubit.updatePerforancePrivacy}
        />
        <Divider />
        <PrivacySection
          title={t("privacy_settings.preference.title")}
          body={t("privacy_settings.preference.body")}
          value={consent.preference}
          onChange={cubit.updatePreferencePrivacy}
        />
        <Divider />
        <PrivacySection
          title={t("privacy_settings.targeting.title")}
          body={t("privacy_settings.targeting.body")}
          value={consent.targeting}
          onChange={cubit.updateTargetingPrivacy}
        />
      </ScrollView>
      <View style={styles.actions}>
        <ConsentActions
          outlined={{ label: t("privacy_settings.cta.save"), onPress: cubit.submitUserConsent }}
          filled={{ label: t("privacy_settings.cta.accept_all"), onPress: cubit.consentToAll }}
        />
      </View>
    </View>
  );
}

interface PrivacySectionProps {
  title: string;
  body: string;
  value: boolean;
  /** Without it the choice can't be changed. */
  onChange?: () => void;
}

function PrivacySection({ title, body, value, onChange }: PrivacySectionProps) {
  return (
    <View style={styles.section}>
      <ZSwitch label={title} value={value} onChanged={onChange} style={!onChange && styles.fixed}>
        <ZText type="titleSmall">{title}</ZText>
      </ZSwitch>
      <ExpandableText text={body} lines={4} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
  section: { padding: 20, gap: 12 },
  fixed: { opacity: 0.5 },
  actions: { paddingHorizontal: 20, paddingVertical: 16 },
});
