import { type ReactNode, useEffect, useState } from "react";
import { Animated, Easing, StyleSheet, View } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { ShimmerEffect } from "../placeholders/shimmer_effect";
import { zarnelColorsPalette as colors, withOpacity } from "../tokens/colors";
import { material } from "../tokens/material";
import { LoadingHourglass } from "./loading_hourglass";

interface UploadingProgressIndicatorProps {
  /** From 0 to 100. */
  percent: number;
  label: ReactNode;
}

export function UploadingProgressIndicator({ percent, label }: UploadingProgressIndicatorProps) {
  return (
    <View style={styles.block}>
      <View style={styles.circle}>
        <LoadingHourglass />
      </View>
      <View style={styles.label}>{label}</View>
      <LoadingBar percent={percent} />
    </View>
  );
}

const timing = {
  duration: 1000,
  easing: Easing.bezier(...material.curves.ease),
  useNativeDriver: false,
};

function LoadingBar({ percent }: { percent: number }) {
  const [done] = useState(() => new Animated.Value(percent));
  useEffect(() => {
    const growth = Animated.timing(done, { toValue: percent, ...timing });
    growth.start();
    return () => growth.stop();
  }, [done, percent]);
  const width = done.interpolate({ inputRange: [0, 100], outputRange: ["0%", "100%"] });
  return (
    <View
      role="progressbar"
      aria-label={lookup("loading")}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(percent)}
      style={styles.frame}
    >
      <Animated.View style={{ width }}>
        <ShimmerEffect
          color={colors.secondary}
          highlight={withOpacity(colors.white, 0.6)}
          style={styles.bar}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: "center", paddingHorizontal: 8, paddingVertical: 40 },
  circle: { padding: 30, borderRadius: 100, backgroundColor: colors.orangeTint },
  label: { marginTop: 16, marginBottom: 12 },
  frame: { width: "66.7%", borderWidth: 1, borderColor: colors.secondaryLight, borderRadius: 4 },
  bar: { height: 6, borderRadius: 3 },
});
