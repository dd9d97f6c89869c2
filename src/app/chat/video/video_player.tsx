import { type ReactNode, useRef, useState } from "react";
import { type GestureResponderEvent, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { useVideo, type Video, VideoPicture } from "@/platform/video_player";
import { FilmFrame, FilmProblem, FilmSpinner } from "./film_frame";

interface VideoPlayerProps {
  address: string;
  isLooping?: boolean;
  onBack: () => void;
  action?: ReactNode;
}

/** The film begins by itself. One that can't be played says so, and can be tried again. */
export function VideoPlayer({ address, isLooping = false, onBack, action }: VideoPlayerProps) {
  const [attempt, setAttempt] = useState(1);
  const [failed, setFailed] = useState(0);
  if (failed === attempt) {
    return (
      <FilmFrame onBack={onBack}>
        <FilmProblem message="something_went_wrong" onRetry={() => setAttempt(attempt + 1)} />
      </FilmFrame>
    );
  }
  return (
    <Player
      key={attempt}
      address={address}
      isLooping={isLooping}
      onError={() => setFailed(attempt)}
      onBack={onBack}
      action={action}
    />
  );
}

interface PlayerProps extends VideoPlayerProps {
  isLooping: boolean;
  onError: () => void;
}

function Player({ address, isLooping, onError, onBack, action }: PlayerProps) {
  const video = useVideo(address, { isLooping, onError });
  // A film that is over, or loads what comes next, still has its picture.
  const [wasReady, setWasReady] = useState(false);
  if (video.isReady && !wasReady) setWasReady(true);
  return (
    <FilmFrame onBack={onBack} action={action} controls={<ControlsOverlay video={video} />}>
      <VideoPicture video={video} style={styles.picture} />
      {wasReady ? <ProgressBar video={video} /> : <FilmSpinner />}
    </FilmFrame>
  );
}

/** A finger on the bar moves through the film. */
function ProgressBar({ video: { position, buffered, duration, seek } }: { video: Video }) {
  const bar = useRef({ left: 0, width: 1 });
  const follow = ({ nativeEvent: { pageX } }: GestureResponderEvent) =>
    seek(((pageX - bar.current.left) / bar.current.width) * duration);
  // Later a phone counts `locationX` from whatever the finger has slipped onto.
  const begin = (event: GestureResponderEvent) => {
    bar.current.left = event.nativeEvent.pageX - event.nativeEvent.locationX;
    follow(event);
  };
  const upTo = (time: number) => ({ width: `${duration ? (100 * time) / duration : 0}%` }) as const;
  return (
    <View
      role="progressbar"
      aria-label={t("video")}
      aria-valuemin={0}
      aria-valuemax={Math.round(duration)}
      aria-valuenow={Math.round(position)}
      onLayout={({ nativeEvent }) => {
        bar.current.width = nativeEvent.layout.width;
      }}
      onStartShouldSetResponder={() => true}
      onResponderGrant={begin}
      onResponderMove={follow}
      style={styles.progress}
    >
      <View style={styles.track}>
        <View style={[styles.part, styles.buffered, upTo(buffered)]} />
        <View style={[styles.part, styles.played, upTo(position)]} />
      </View>
    </View>
  );
}

const step = 5;

function ControlsOverlay({ video }: { video: Video }) {
  const { isPlaying, position, play, pause, seek } = video;
  return (
    <View style={styles.controls}>
      <MultiMediaButton
        icon={icons.chevronLeft}
        label={`-${step} sec`}
        onPress={() => seek(position - step)}
      />
      {isPlaying ? (
        <MultiMediaButton icon={icons.pause} name="Pause" onPress={pause} />
      ) : (
        <MultiMediaButton icon={icons.play} name="Play" onPress={play} />
      )}
      <MultiMediaButton
        icon={icons.forward}
        label={`+${step} sec`}
        onPress={() => seek(position + step)}
      />
    </View>
  );
}

interface MultiMediaButtonProps {
  icon: number;
  label?: string;
  /** For screen readers, where the button has no label. */
  name?: string;
  onPress: () => void;
}

const MultiMediaButton = ({ icon, label, name = label, onPress }: MultiMediaButtonProps) => (
  <Tappable
    label={name}
    rippleColor={material.ripple.light}
    onPress={onPress}
    style={styles.button}
  >
    <ZIcon icon={icon} size={30} color={colors.white} />
    {label && <ZText style={styles.label}>{label}</ZText>}
  </Tappable>
);

const styles = StyleSheet.create({
  picture: { flex: 1 },
  progress: { position: "absolute", left: 0, right: 0, bottom: 0, height: 15, paddingTop: 10 },
  track: { flex: 1, backgroundColor: "#C8C8C87F" },
  part: { position: "absolute", left: 0, top: 0, bottom: 0 },
  buffered: { backgroundColor: "#3232C833" },
  played: { backgroundColor: primary.main },
  controls: { flexDirection: "row", alignItems: "stretch", minHeight: 70 },
  button: { flex: 1, alignItems: "center", justifyContent: "center", borderRadius: 8 },
  label: { color: colors.white },
});
