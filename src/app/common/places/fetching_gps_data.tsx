import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from "react-native-reanimated";
import { t } from "@/app/common/t";
import { icons } from "@/packages/zarnel_ui/icons";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

const elasticOut = Easing.out(Easing.elastic(1));

/** Stands for the list while the device's position is looked up. */
export function FetchingGpsData() {
  const progress = useSharedValue(0);
  useEffect(() => {
    const turn = withTiming(1, { duration: 2000, easing: Easing.linear });
    progress.set(withRepeat(turn, -1, true));
  }, [progress]);
  const style = useAnimatedStyle(() => ({
    transform: [{ rotate: `${elasticOut(progress.get()) * 360}deg` }],
  }));
  return (
    <View role="status" style={styles.column}>
      <Animated.View style={style}>
        <ZIcon icon={icons.myPosition} size={32} />
      </Animated.View>
      <ZText>{t("fetching_gps_data")}</ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: "center", justifyContent: "center", gap: 8 },
});
