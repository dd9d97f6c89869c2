import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ButtonRow } from "@/packages/zarnel_ui/buttons/button_row";
import { ZarnelActionButton } from "@/packages/zarnel_ui/buttons/zarnel_action_button";
import { ZarnelOutlinedButton } from "@/packages/zarnel_ui/buttons/zarnel_outlined_button";
import { UploadingProgressIndicator } from "@/packages/zarnel_ui/feedback/uploading_progress_indicator";
import { useCloseOverlay, useOverlayTitle } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { Spoken, ZText } from "@/packages/zarnel_ui/z_text";
import { VideoUploadingCubit } from "./video_uploading_cubit";

/** Closing the sheet before the end gives the film up. */
export const sendVideo = (conversationId: string, path: string) =>
  showZarnelModalBottomSheet(
    () => (
      <Provide
        all={[provide(VideoUploadingCubit, () => new VideoUploadingCubit(conversationId, path))]}
      >
        <VideoUploading />
      </Provide>
    ),
    { isDismissible: "onlyByBackButton", enableDrag: false },
  );

function VideoUploading() {
  const close = useCloseOverlay();
  const { stage, progress, error, hasSpamExceptionError } = useBlocState(VideoUploadingCubit);
  useBlocListener(VideoUploadingCubit, (_, state) => {
    if (state.stage === "submitted") ZarnelSnackbar.success(t("video_uploading.success"));
    else if (state.hasSpamExceptionError) ZarnelSnackbar.error(t(state.error?.message ?? ""));
    else return;
    close();
  });
  const title = useOverlayTitle();
  if (error && !hasSpamExceptionError) return <RetryOnError />;
  if (stage === "initiating") return <Spinner style={styles.spinner} />;
  if (stage === "compressing") {
    const label = <ZText {...title}>{t("video_is_compressing")}</ZText>;
    return <UploadingProgressIndicator key={stage} percent={100} label={label} />;
  }
  const percentage = t("video_uploading.percentage", { args: [Math.floor(progress)] });
  return (
    <UploadingProgressIndicator
      percent={progress}
      label={
        <ZText {...title}>
          {`${t("video_uploading.uploading")} `}
          <ZText style={styles.percentage}>{percentage}</ZText>
        </ZText>
      }
    />
  );
}

function RetryOnError() {
  const cubit = useBloc(VideoUploadingCubit);
  const close = useCloseOverlay();
  return (
    <View role="alert" style={styles.problem}>
      <ZText {...useOverlayTitle()}>{t("video_uploading.error")}</ZText>
      <Spoken text={t("video_uploading.error")} />
      <ButtonRow>
        <ZarnelOutlinedButton label={t("cancel")} onPress={() => close()} />
        <ZarnelActionButton label={t("retry")} onPress={() => void cubit.send()} />
      </ButtonRow>
    </View>
  );
}

const styles = StyleSheet.create({
  spinner: { marginVertical: 30 },
  percentage: { fontWeight: "700" },
  problem: { gap: 16, padding: 16 },
});
