import { PlatformException } from "../platform_exception";
import type { PermissionAnswer } from "./permission_answer";

export type { PermissionAnswer } from "./permission_answer";

export function requestCameraPermission(): Promise<PermissionAnswer> {
  return requestMedia("camera", { video: true });
}

export function requestMicrophonePermission(): Promise<PermissionAnswer> {
  return requestMedia("microphone", { audio: true });
}

async function requestMedia(
  name: string,
  media: MediaStreamConstraints,
): Promise<PermissionAnswer> {
  // Browsers hide cameras and microphones from pages without HTTPS, so there is nothing to allow.
  if (!navigator.mediaDevices) return "granted";
  // Asking switches the camera or the microphone on, which takes its time. Not every browser knows these names.
  const known = await navigator.permissions
    ?.query({ name: name as PermissionName })
    .catch(() => {});
  if (known?.state === "granted") return "granted";
  try {
    const stream = await navigator.mediaDevices.getUserMedia(media);
    for (const track of stream.getTracks()) track.stop();
    return "granted";
  } catch (error) {
    const { name, message } = error as DOMException;
    if (name === "NotAllowedError") return "denied";
    // There is nothing to allow, or another program has it. Whoever wants to use it finds out.
    if (name === "NotFoundError" || name === "NotReadableError") return "granted";
    throw new PlatformException(name, message);
  }
}
