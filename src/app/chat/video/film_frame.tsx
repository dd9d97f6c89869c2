import type { ReactNode } from "react";
import { StatusBar, StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { t } from "@/app/common/t";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { RetryBlock, type RetryBlockProps } from "@/packages/zarnel_ui/feedback/retry_block";
import { icons } from "@/packages/zarnel_ui/icons";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { material } from "@/packages/zarnel_ui/tokens/material";

interface FilmFrameProps {
  /** Left out while there is no way back. */
  onBack?: () => void;
  /** Stands at the other end of the bar. */
  action?: ReactNode;
  /** Stands below the picture. */
  controls?: ReactNode;
  children: ReactNode;
}

/** All around the picture it is dark. */
export function FilmFrame({ onBack, action, controls, children }: FilmFrameProps) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <StatusBar barStyle="light-content" />
      <View style={styles.picture}>{children}</View>
      <View style={[{ paddingBottom: bottom }, controls ? styles.controls : undefined]}>
        {controls}
      </View>
      {onBack && (
        <View style={[styles.bar, { top }]}>
          <IconButton
            icon={icons.back}
            label={t("back")}
            color={colors.white}
            rippleColor={material.ripple.light}
            onPress={onBack}
          />
          {action}
        </View>
      )}
    </View>
  );
}

export const FilmSpinner = () => (
  <View style={styles.cover}>
    <Spinner color={colors.white} />
  </View>
);

/** Says why there is nothing to see. */
export const FilmProblem = (problem: RetryBlockProps) => (
  <View style={styles.cover}>
    <View style={styles.problem}>
      <RetryBlock {...problem} />
    </View>
  </View>
);

const dark = "#212121"; // black at 87 % on white

const styles = StyleSheet.create({
  page: { flex: 1, alignSelf: "stretch", backgroundColor: dark },
  picture: { flex: 1 },
  controls: { backgroundColor: "#000000" },
  bar: {
    position: "absolute",
    left: 4,
    right: 8,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    minHeight: material.appBar.height,
    pointerEvents: "box-none",
  },
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    padding: 24,
    backgroundColor: dark,
  },
  problem: {
    alignSelf: "stretch",
    maxWidth: 400,
    borderRadius: 12,
    backgroundColor: colors.white,
  },
});
