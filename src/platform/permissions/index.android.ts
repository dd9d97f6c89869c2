import { Camera, type PermissionResponse } from "expo-camera";
import { PlatformException } from "../platform_exception";
import type { PermissionAnswer } from "./permission_answer";

export type { PermissionAnswer } from "./permission_answer";

// Only what is asked through the camera's own package does it remember as refused for good.

export function requestCameraPermission(): Promise<PermissionAnswer> {
  return request(Camera.requestCameraPermissionsAsync);
}

export function requestMicrophonePermission(): Promise<PermissionAnswer> {
  return request(Camera.requestMicrophonePermissionsAsync);
}

async function request(ask: () => Promise<PermissionResponse>): Promise<PermissionAnswer> {
  const { granted, canAskAgain } = await ask().catch(({ code, message }) => {
    throw new PlatformException(code, message);
  });
  if (granted) return "granted";
  return canAskAgain ? "denied" : "blocked";
}
