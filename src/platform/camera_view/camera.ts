import type { Ref } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import type { PlatformException } from "../platform_exception";

export interface CameraHandle {
  startRecording(): void;
  /** Resolves with the path of the film. */
  stopRecording(): Promise<string>;
  /** Sets focus and exposure by a point, given as fractions of the picture's width and height. */
  focusAt(x: number, y: number): void;
}

/**
 * The codes of `onError` are "CameraAccessDenied", "CameraAccessDeniedWithoutPrompt", "AudioAccessDenied",
 * "AudioAccessDeniedWithoutPrompt", "AudioAccessRestricted", or others of a camera that can't be used.
 */
export interface CameraPictureProps {
  ref?: Ref<CameraHandle>;
  /** One of the cameras that `listCameras` gives. */
  camera: string;
  hasSound: boolean;
  isTorchOn: boolean;
  onReady: () => void;
  onError: (error: PlatformException) => void;
  style?: StyleProp<ViewStyle>;
}
