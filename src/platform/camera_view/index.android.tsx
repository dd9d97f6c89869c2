import { Camera, type CameraType, CameraView } from "expo-camera";
import { hasPlatformFeatureAsync } from "expo-device";
import { useEffect, useImperativeHandle, useRef, useState } from "react";
import { PlatformException } from "../platform_exception";
import type { CameraPictureProps } from "./camera";

export type { CameraHandle } from "./camera";

const features = {
  back: "android.hardware.camera",
  front: "android.hardware.camera.front",
} satisfies Record<CameraType, string>;

export async function listCameras(): Promise<string[]> {
  const cameras = Object.entries(features);
  const isThere = await Promise.all(cameras.map(([, name]) => hasPlatformFeatureAsync(name)));
  return cameras.filter((_, index) => isThere[index]).map(([camera]) => camera);
}

/** Shows what the camera sees. It is in use as long as this is on the screen. */
export function CameraPicture(props: CameraPictureProps) {
  const { ref, camera, hasSound, isTorchOn, onReady, onError, style } = props;
  const view = useRef<CameraView>(null);
  const recording = useRef<Promise<{ uri: string } | undefined>>(null);
  const [isAllowed, setAllowed] = useState(false);
  const [isFocusing, setFocusing] = useState(false);
  const report = useRef(onError);
  useEffect(() => {
    report.current = onError;
  });

  useEffect(() => {
    checkAccess(hasSound).then(
      () => setAllowed(true),
      (error) => report.current(error),
    );
  }, [hasSound]);

  useImperativeHandle(ref, () => ({
    startRecording: () => {
      recording.current = view.current?.recordAsync() ?? null;
      // Whoever ends the recording hears of it.
      recording.current?.catch(() => {});
    },
    stopRecording: async () => {
      view.current?.stopRecording();
      const film = await recording.current;
      if (!film) throw new PlatformException("NoRecording");
      return film.uri;
    },
    // expo-camera 57 chooses the point by itself, so a tap only makes it look again. When it is updated, see
    // whether it takes a point.
    focusAt: () => {
      setFocusing(true);
      setTimeout(() => setFocusing(false), 100);
    },
  }));

  if (!isAllowed) return null;
  return (
    <CameraView
      ref={view}
      style={style}
      mode="video"
      videoQuality="720p"
      facing={camera as CameraType}
      mute={!hasSound}
      enableTorch={isTorchOn}
      autofocus={isFocusing ? "on" : "off"}
      onCameraReady={onReady}
      onMountError={({ message }) => onError(new PlatformException("CameraError", message))}
    />
  );
}

async function checkAccess(hasSound: boolean): Promise<void> {
  const camera = await Camera.getCameraPermissionsAsync();
  if (!camera.granted) throw refusal("Camera", camera.canAskAgain);
  if (!hasSound) return;
  const microphone = await Camera.getMicrophonePermissionsAsync();
  if (!microphone.granted) throw refusal("Audio", microphone.canAskAgain);
}

const refusal = (what: "Camera" | "Audio", canAskAgain: boolean) =>
  new PlatformException(`${what}AccessDenied${canAskAgain ? "" : "WithoutPrompt"}`);
