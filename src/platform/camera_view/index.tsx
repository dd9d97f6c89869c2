import { useEffect, useImperativeHandle, useRef } from "react";
import { View } from "react-native";
import { pathOf } from "../files/object_path";
import { PlatformException } from "../platform_exception";
import type { CameraPictureProps } from "./camera";

export type { CameraHandle } from "./camera";

export async function listCameras(): Promise<string[]> {
  if (!navigator.mediaDevices) return []; // Pages without HTTPS see none.
  const devices = await navigator.mediaDevices.enumerateDevices();
  return devices.filter(({ kind }) => kind === "videoinput").map(({ deviceId }) => deviceId);
}

/** Shows what the camera sees. It is in use as long as this is on the screen. */
export function CameraPicture(props: CameraPictureProps) {
  const { ref, camera, hasSound, isTorchOn, onReady, onError, style } = props;
  const picture = useRef<HTMLVideoElement>(null);
  const stream = useRef<MediaStream>(null);
  const recording = useRef<Recording>(null);
  const listeners = useRef({ onReady, onError });
  useEffect(() => {
    listeners.current = { onReady, onError };
  });

  useEffect(() => {
    let isGone = false;
    openCamera(camera, hasSound).then(
      (opened) => {
        if (isGone) return closeCamera(opened);
        stream.current = opened;
        if (picture.current) picture.current.srcObject = opened;
        listeners.current.onReady();
      },
      (error) => {
        if (!isGone) listeners.current.onError(error);
      },
    );
    return () => {
      isGone = true;
      if (stream.current) closeCamera(stream.current);
      stream.current = null;
    };
  }, [camera, hasSound]);

  useEffect(() => {
    const constraint = { advanced: [{ torch: isTorchOn } as MediaTrackConstraintSet] };
    stream.current
      ?.getVideoTracks()[0]
      ?.applyConstraints(constraint)
      .catch(() => {});
  }, [isTorchOn]);

  useImperativeHandle(ref, () => ({
    startRecording: () => {
      if (stream.current) recording.current = record(stream.current);
    },
    stopRecording: async () => {
      if (!recording.current) throw new PlatformException("NoRecording");
      return recording.current.stop();
    },
    // Cameras of browsers find their focus by themselves.
    focusAt: () => {},
  }));

  return (
    <View style={style}>
      <video
        ref={picture}
        autoPlay
        muted
        playsInline
        style={{ width: "100%", height: "100%", objectFit: "cover" }}
      />
    </View>
  );
}

async function openCamera(camera: string, hasSound: boolean): Promise<MediaStream> {
  // Before the first permission a browser hides which camera is which.
  const video = { deviceId: camera || undefined, width: { ideal: 1280 }, height: { ideal: 720 } };
  try {
    return await navigator.mediaDevices.getUserMedia({ video, audio: hasSound });
  } catch (error) {
    const { name, message } = error as DOMException;
    // The camera is there: it was listed.
    if (name === "NotFoundError" && hasSound) throw new PlatformException("AudioAccessRestricted");
    if (name !== "NotAllowedError") throw new PlatformException(name, message);
    const { state } = await navigator.permissions.query({ name: "camera" as PermissionName });
    const refused = hasSound && state === "granted" ? "AudioAccessDenied" : "CameraAccessDenied";
    throw new PlatformException(refused, message);
  }
}

function closeCamera(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop();
}

interface Recording {
  stop(): Promise<string>;
}

/** All browsers play the first format that this one can write, and these cost little work. */
const formats = [
  "video/mp4;codecs=avc1.42E01F,mp4a.40.2",
  "video/webm;codecs=vp8,opus",
  "video/mp4",
];

const pieceMs = 250;
const shortestMs = 1000;

function record(stream: MediaStream): Recording {
  const mimeType = formats.find((format) => MediaRecorder.isTypeSupported(format));
  const recorder = new MediaRecorder(stream, { mimeType });
  const pieces: Blob[] = [];
  const begun = new Promise<void>((resolve) => {
    recorder.ondataavailable = ({ data }) => {
      pieces.push(data);
      if (data.size > 0) resolve();
    };
  });
  const ended = new Promise<string>((resolve) => {
    recorder.onstop = () => {
      const film = new Blob(pieces, { type: recorder.mimeType });
      resolve(pathOf(film, `film.${film.type.startsWith("video/webm") ? "webm" : "mp4"}`));
    };
  });
  recorder.start(pieceMs);
  const longEnough = new Promise((resolve) => setTimeout(resolve, shortestMs));
  return {
    stop: async () => {
      // Whoever stops at once would have a film with sound and without a picture.
      await Promise.race([ended, Promise.all([begun, longEnough])]);
      if (recorder.state !== "inactive") recorder.stop();
      return ended;
    },
  };
}
