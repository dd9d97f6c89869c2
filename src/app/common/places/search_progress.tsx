import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from "react-native-reanimated";
import { t } from "@/app/common/t";
import { withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";

/** A thin bar that moves while places are looked for. It keeps its room, so that nothing jumps. */
export function SearchProgress({ isActive }: { isActive: boolean }) {
  return <View style={styles.room}>{isActive && <MovingBar />}</View>;
}

function MovingBar() {
  const progress = useSharedValue(0);
  useEffect(() => {
    progress.set(withRepeat(withTiming(1, { duration: 1200 }), -1));
  }, [progress]);
  const style = useAnimatedStyle(() => ({ left: `${progress.get() * 140 - 40}%` }));
  return (
    <View role="progressbar" aria-label={t("loading")} style={styles.track}>
      <Animated.View style={[styles.bar, style]} />
    </View>
  );
}

const { color } = zThemeData.progressIndicatorThemeData;

const styles = StyleSheet.create({
  room: { height: 2 },
  track: { flex: 1, overflow: "hidden", backgroundColor: withOpacity(color, 0.2) },
  bar: { position: "absolute", width: "40%", height: 2, backgroundColor: color },
});
