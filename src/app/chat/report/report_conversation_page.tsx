import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useClosePage } from "@/app/routing/use_page";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZCheckboxListTile } from "@/packages/zarnel_ui/inputs/checkbox_tiles";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { withoutEmojis } from "@/packages/zarnel_ui/inputs/emoji_filter";
import { useForm } from "@/packages/zarnel_ui/inputs/form";
import { ScrollingForm } from "@/packages/zarnel_ui/inputs/scrolling_form";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { ZText } from "@/packages/zarnel_ui/z_text";
import {
  ReportConversationCubit,
  ReportConversationReportError,
  ReportConversationReportInProgress,
  ReportConversationReportSuccess,
} from "./report_conversation_cubit";

export function ReportConversationPage({ conversationId = "" }: { conversationId?: string }) {
  return (
    <Provide all={[provide(ReportConversationCubit, () => new ReportConversationCubit())]}>
      <View style={styles.page}>
        <ZAppBar title={t("report_conversation")} />
        <Report conversationId={conversationId} />
      </View>
    </Provide>
  );
}

function Report({ conversationId }: { conversationId: string }) {
  const cubit = useBloc(ReportConversationCubit);
  const isSending = useBlocState(
    ReportConversationCubit,
    (state) => state instanceof ReportConversationReportInProgress,
  );
  const form = useForm();
  const closePage = useClosePage();
  const [reason, setReason] = useState("");
  const [acceptTerms, setAcceptTerms] = useState(false);

  useBlocListener(ReportConversationCubit, (_, state) => {
    if (state instanceof ReportConversationReportError) {
      ZarnelSnackbar.error(t(state.exception.message));
    }
    if (state instanceof ReportConversationReportSuccess) {
      ZarnelSnackbar.success(t("report_conversation_success"));
      closePage();
    }
  });

  return (
    <ScrollingForm form={form}>
      <ZText type="titleMedium" style={styles.heading}>
        {t("reason")}
      </ZText>
      <CustomTextFormField
        name="message"
        hintText={t("reason")}
        value={reason}
        onChange={setReason}
        inputFormatters={[withoutEmojis]}
        minLines={4}
        maxLines={6}
      />
      <ZCheckboxListTile
        value={acceptTerms}
        onChanged={setAcceptTerms}
        title={<ZText type="labelMedium">{t("report_conversation_terms")}</ZText>}
      />
      <ZarnelActionButton
        label={t("report")}
        isLoading={isSending}
        isDisabled={!conversationId || !acceptTerms || reason.trim() === ""}
        onPress={() => void cubit.submitReport(conversationId, reason)}
      />
    </ScrollingForm>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  heading: { color: colors.darkBlue, fontWeight: "700" },
});
