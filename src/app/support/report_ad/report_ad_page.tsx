import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { AppRouter } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import { locate } from "@/core/locator";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { DropdownField } from "@/packages/zarnel_ui/inputs/dropdown_field";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ScrollingForm } from "@/packages/zarnel_ui/inputs/scrolling_form";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ReportAdCubit } from "./report_ad_cubit";

export function ReportAdPage({ adId }: { adId: string }) {
  return (
    <Provide all={[provide(ReportAdCubit, () => new ReportAdCubit(adId))]}>
      <ReportAdView />
    </Provide>
  );
}

function ReportAdView() {
  const cubit = useBloc(ReportAdCubit);
  const { message, isSubmitting } = useBlocState(ReportAdCubit);
  const form = useForm();
  const closePage = useClosePage();

  useBlocListener(ReportAdCubit, (_, { submitted, error }) => {
    if (submitted) {
      ZarnelSnackbar.success(t("report_success"));
      closePage();
    }
    if (error) {
      form.showErrors(error.failure.errors);
      tellFailure(error);
    }
  });

  return (
    <ScreenWrapperWithBottomActionButton
      title={t("report_this_ad")}
      backgroundColor={colors.white}
      label={t("submit")}
      isLoading={isSubmitting}
      onPress={() => form.validate() && void cubit.submit()}
    >
      <ScrollingForm form={form}>
        <ZText type="titleMedium" style={styles.title}>
          {t("report_ad_hint")}
        </ZText>
        <OtherWays />
        <Reason />
        <CustomTextFormField
          name="message"
          hintText={t("describe_report")}
          value={message ?? ""}
          onChange={(text) => cubit.updateMessage(text)}
          minLines={4}
          maxLines={6}
          maxLength={1000}
        />
      </ScrollingForm>
    </ScreenWrapperWithBottomActionButton>
  );
}

function Reason() {
  const cubit = useBloc(ReportAdCubit);
  const { reportOptions, isLoading, reason, reasonLabel = "" } = useBlocState(ReportAdCubit);
  if (isLoading) return <Spinner />;
  if (!reportOptions) {
    const retry = () => void cubit.fetchOptionsList();
    return <RetryBlock message={t("something_went_wrong")} onRetry={retry} />;
  }
  return (
    <DropdownField
      name="reason"
      caption={t("reason")}
      options={reportOptions.options.map(({ reason: value, label }) => ({ label, value }))}
      selected={reason === undefined ? undefined : { label: reasonLabel, value: reason }}
      onChanged={({ value, label }) => cubit.updateReason(value, label)}
    />
  );
}

/** Most of what people write here is answered already, or for customer support. */
function OtherWays() {
  const { supportMainPage, supportEmail } = locate("environment");
  return (
    <View style={styles.info}>
      <ZText type="bodyMedium" style={styles.infoText}>
        {`${t("report_ad_info")} `}
        <LinkTextSpan
          text={t("frequent_questions").toLowerCase()}
          textDecoration="none"
          onTap={() => AppRouter.openInExternalWebView(supportMainPage)}
        />
        {` ${t("or")} `}
        <LinkTextSpan
          text={t("contact_with_us").toLowerCase()}
          textDecoration="none"
          onTap={() => AppRouter.openInEmailClient(supportEmail, t("email_subject"))}
        />
      </ZText>
    </View>
  );
}

const textColor = "#234252";

const styles = StyleSheet.create({
  title: { color: textColor, textAlign: "center" },
  info: { padding: 8, borderRadius: 5, backgroundColor: "#E9F8FB" },
  infoText: { color: textColor },
});
