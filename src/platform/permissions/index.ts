import { PlatformException } from "../platform_exception";

/** "blocked": refused for good; only the system settings can change it. */
export type PermissionAnswer = "granted" | "denied" | "blocked";

export function requestCameraPermission(): Promise<PermissionAnswer> {
  return requestMedia({ video: true });
}

export function requestMicrophonePermission(): Promise<PermissionAnswer> {
  return requestMedia({ audio: true });
}

async function requestMedia(media: MediaStreamConstraints): Promise<PermissionAnswer> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia(media);
    for (const track of stream.getTracks()) track.stop();
    return "granted";
  } catch (error) {
    const { name, message } = error as DOMException;
    if (name === "NotAllowedError") return "denied";
    throw new PlatformException(name, message);
  }
}
