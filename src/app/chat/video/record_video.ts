import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { UserPermissions } from "./user_permissions";

/** Gives the path of a film that the user has made just now and wants to send. */
export async function recordVideo(): Promise<string | undefined> {
  const isCameraAllowed = await UserPermissions.requestCameraPermission();
  const hasAudioPermissions = await UserPermissions.requestMicrophonePermission();
  if (!isCameraAllowed) {
    ZarnelSnackbar.info(t("video_permissions.rejected_android"));
    return undefined;
  }
  const film = await push("/conversation_record_video", { hasAudioPermissions }).result;
  return film as string | undefined;
}
