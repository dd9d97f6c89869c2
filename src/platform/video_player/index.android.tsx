import { useVideoPlayer, type VideoPlayer, VideoView } from "expo-video";
import { useEffect, useState } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { clampPosition, type Video, type VideoOptions } from "./video";

export type { Video } from "./video";

interface PhoneVideo extends Video {
  player: VideoPlayer;
}

/** Plays the film at the address by itself, in the `VideoPicture` that it is handed to. */
export function useVideo(address: string, options: VideoOptions): Video {
  const { isLooping, onError } = options;
  const player = useVideoPlayer(address, (created) => {
    created.loop = isLooping;
    created.timeUpdateEventInterval = 0.25;
    created.play();
  });
  const [progress, setProgress] = useState(() => progressOf(player));

  useEffect(() => {
    const refresh = () => setProgress(progressOf(player));
    const subscriptions = [
      player.addListener("playingChange", refresh),
      player.addListener("timeUpdate", refresh),
      player.addListener("statusChange", ({ error }) => {
        refresh();
        if (error) onError(new Error(error.message));
      }),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [player, onError]);

  const video: PhoneVideo = {
    ...progress,
    player,
    play: () => {
      if (player.currentTime >= player.duration) player.replay();
      player.play();
    },
    pause: () => player.pause(),
    seek: (position) => {
      player.currentTime = clampPosition(position, player.duration);
    },
  };
  return video;
}

export function VideoPicture({ video, style }: { video: Video; style?: StyleProp<ViewStyle> }) {
  return <VideoView player={(video as PhoneVideo).player} nativeControls={false} style={style} />;
}

const progressOf = (player: VideoPlayer) => ({
  isReady: player.status === "readyToPlay",
  isPlaying: player.playing,
  position: player.currentTime,
  buffered: player.bufferedPosition,
  duration: player.duration,
});
