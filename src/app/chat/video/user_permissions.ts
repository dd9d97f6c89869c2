import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import {
  type PermissionAnswer,
  requestCameraPermission,
  requestMicrophonePermission,
} from "@/platform/permissions";
import { PlatformException } from "@/platform/platform_exception";

/** Whether the user lets the app use it. A request that fails says why on the screen. */
export const UserPermissions = {
  requestCameraPermission: () => isGranted(requestCameraPermission),
  requestMicrophonePermission: () => isGranted(requestMicrophonePermission),
};

async function isGranted(request: () => Promise<PermissionAnswer>): Promise<boolean> {
  try {
    return (await request()) === "granted";
  } catch (error) {
    if (!(error instanceof PlatformException)) throw error;
    ZarnelSnackbar.alert(error.message);
    return false;
  }
}
