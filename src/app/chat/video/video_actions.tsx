import { type ReactNode, useEffect, useEffectEvent, useState } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import Svg, { Circle } from "react-native-svg";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { VideoCameraCubit } from "./video_camera_cubit";

interface VideoActionsProps {
  onStartRecording: () => void;
  onStopRecording: () => void;
}

export function VideoActions({ onStartRecording, onStopRecording }: VideoActionsProps) {
  const cubit = useBloc(VideoCameraCubit);
  const { isRecording, hasSound, canSwitchLens } = useBlocState(VideoCameraCubit);
  if (isRecording) {
    return (
      <View style={styles.actions}>
        <StopRecordVideoAction onPress={onStopRecording} />
      </View>
    );
  }
  return (
    <View style={styles.actions}>
      <Toggle
        label={t("video_camera.sound")}
        icon={hasSound ? icons.microphone : icons.microphoneOff}
        isOn={hasSound}
        onPress={() => cubit.toggleSound()}
      />
      <RecordButton label={t("video_camera.record")} onPress={onStartRecording} />
      {canSwitchLens ? (
        <Tappable
          label={t("video_camera.switch")}
          rippleColor={material.ripple.light}
          onPress={() => cubit.switchLens()}
          style={styles.button}
        >
          <ZIcon icon={icons.switchCamera} color={colors.white} />
        </Tappable>
      ) : (
        <View style={styles.noButton} />
      )}
    </View>
  );
}

const longestMs = 30_000;

/** The recording ends at the latest when the ring around the button is empty. */
function StopRecordVideoAction({ onPress }: { onPress: () => void }) {
  const [progress, setProgress] = useState(0);
  const end = useEffectEvent(onPress);
  useEffect(() => {
    const start = performance.now();
    const timer = setInterval(() => {
      const now = Math.min(1, (performance.now() - start) / longestMs);
      setProgress(now);
      if (now < 1) return;
      clearInterval(timer);
      end();
    }, 100);
    return () => clearInterval(timer);
  }, []);
  return (
    <CircularCountdown progress={progress}>
      <RecordButton label={t("video_camera.stop")} onPress={onPress} />
    </CircularCountdown>
  );
}

/** The ring empties from 0 to 1, the way the clock goes. */
function CircularCountdown({ progress, children }: { progress: number; children: ReactNode }) {
  const length = 2 * Math.PI * radius;
  return (
    <View style={styles.ring}>
      <Svg width={ringSize} height={ringSize} style={StyleSheet.absoluteFill}>
        <Circle
          cx={ringSize / 2}
          cy={ringSize / 2}
          r={radius}
          fill="none"
          stroke={colors.error}
          strokeWidth={ringStroke}
          strokeDasharray={[0, progress * length, (1 - progress) * length]}
          transform={`rotate(-90 ${ringSize / 2} ${ringSize / 2})`}
        />
      </Svg>
      {children}
    </View>
  );
}

const RecordButton = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Tappable
    label={label}
    rippleColor={material.ripple.light}
    onPress={onPress}
    style={styles.record}
  >
    <View style={styles.dot} />
  </Tappable>
);

interface ToggleProps {
  label: string;
  icon: number;
  isOn: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

const Toggle = ({ label, icon, isOn, onPress, style }: ToggleProps) => (
  <Tappable
    role="switch"
    label={label}
    aria-checked={isOn}
    rippleColor={material.ripple.light}
    onPress={onPress}
    style={[styles.button, style]}
  >
    <ZIcon icon={icon} color={colors.white} />
  </Tappable>
);

export const ToggleFlashAction = ({
  isOn,
  style,
  ...toggle
}: Pick<ToggleProps, "isOn" | "onPress" | "style">) => (
  <Toggle
    {...toggle}
    style={[styles.overPicture, style]}
    label={t("video_camera.torch")}
    icon={isOn ? icons.torch : icons.torchOff}
    isOn={isOn}
  />
);

const { size } = material.floatingButton;
const recordSize = 96;
const ringStroke = 6;
const ringSize = recordSize + 6 + 2 * ringStroke;
const radius = (ringSize - ringStroke) / 2;

const styles = StyleSheet.create({
  actions: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-evenly",
    // The bar is as high with the ring as without.
    minHeight: ringSize + 48,
  },
  button: {
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: withOpacity(colors.white, 0.4),
  },
  overPicture: { backgroundColor: withOpacity("#000000", 0.4) },
  noButton: { width: size },
  ring: { width: ringSize, height: ringSize, alignItems: "center", justifyContent: "center" },
  record: {
    width: recordSize,
    height: recordSize,
    borderRadius: recordSize / 2,
    padding: 12,
    backgroundColor: withOpacity(colors.white, 0.3),
  },
  dot: { flex: 1, borderRadius: recordSize / 2, backgroundColor: colors.error },
});
