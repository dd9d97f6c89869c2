import { type RefObject, useRef, useState } from "react";
import { type StyleProp, View, type ViewStyle } from "react-native";
import { clampPosition, type Video, type VideoOptions } from "./video";

export type { Video } from "./video";

interface BrowserVideo extends Video {
  address: string;
  options: VideoOptions;
  element: RefObject<HTMLVideoElement | null>;
  refresh: () => void;
  begin: () => void;
}

/** Plays the film at the address by itself, in the `VideoPicture` that it is handed to. */
export function useVideo(address: string, options: VideoOptions): Video {
  const element = useRef<HTMLVideoElement>(null);
  const [progress, setProgress] = useState({
    isReady: false,
    isPlaying: false,
    position: 0,
    buffered: 0,
    duration: 0,
  });

  const isMeasuring = useRef(false);
  const mustBeTapped = useRef(false);

  const refresh = () => {
    const video = element.current;
    if (!video) return;
    // A film that a browser recorded doesn't tell its length before it was at its end.
    if (video.duration === Number.POSITIVE_INFINITY) {
      if (!isMeasuring.current) video.currentTime = Number.MAX_SAFE_INTEGER;
      isMeasuring.current = true;
      return;
    }
    if (isMeasuring.current) {
      isMeasuring.current = false;
      video.currentTime = 0;
      video.play().catch(() => {});
    }
    setProgress({
      isReady: mustBeTapped.current || video.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA,
      isPlaying: !video.paused,
      position: video.currentTime,
      buffered: video.buffered.length ? video.buffered.end(video.buffered.length - 1) : 0,
      duration: video.duration || 0,
    });
  };

  /** An iPhone begins no film with sound by itself, and loads no picture before somebody does. */
  const begin = () => {
    element.current?.play().catch(({ name }: DOMException) => {
      mustBeTapped.current = name === "NotAllowedError";
      refresh();
    });
  };

  const video: BrowserVideo = {
    ...progress,
    address,
    options,
    element,
    refresh,
    begin,
    // A browser may refuse to start a film with sound before the first tap.
    play: () => void element.current?.play().catch(() => {}),
    pause: () => element.current?.pause(),
    seek: (position) => {
      if (element.current) {
        element.current.currentTime = clampPosition(position, element.current.duration);
      }
    },
  };
  return video;
}

export function VideoPicture({ video, style }: { video: Video; style?: StyleProp<ViewStyle> }) {
  const { address, options, element, refresh, begin } = video as BrowserVideo;
  const fail = () => options.onError(new Error(element.current?.error?.message || "No film"));
  return (
    <View style={style}>
      {/* biome-ignore lint/a11y/useMediaCaption: people's own films have no captions */}
      <video
        ref={element}
        src={address}
        loop={options.isLooping}
        autoPlay
        playsInline
        onLoadedMetadata={begin}
        onLoadedData={refresh}
        onCanPlay={refresh}
        onDurationChange={refresh}
        onPlay={refresh}
        onPause={refresh}
        onTimeUpdate={refresh}
        onProgress={refresh}
        onError={fail}
        style={{ width: "100%", height: "100%", objectFit: "contain" }}
      />
    </View>
  );
}
