import { type Permission, PermissionsAndroid } from "react-native";
import { PlatformException } from "../platform_exception";
import type { PermissionAnswer } from "./permission_answer";

export type { PermissionAnswer } from "./permission_answer";

export function requestCameraPermission(): Promise<PermissionAnswer> {
  return request("android.permission.CAMERA");
}

export function requestMicrophonePermission(): Promise<PermissionAnswer> {
  return request("android.permission.RECORD_AUDIO");
}

async function request(permission: Permission): Promise<PermissionAnswer> {
  const answer = await PermissionsAndroid.request(permission).catch(({ code, message }) => {
    throw new PlatformException(code, message);
  });
  return answer === "never_ask_again" ? "blocked" : answer;
}
