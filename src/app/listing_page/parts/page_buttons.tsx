import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { t } from "@/app/common/t";
import { popUntil } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import { CircleBackgroundButton } from "@/packages/zarnel_ui/controls/circle_background_button";
import { icons } from "@/packages/zarnel_ui/icons";

/** What doesn't fit beside the buttons stands below them. */
export function PageButtons({ children }: { children?: ReactNode }) {
  const { top } = useSafeAreaInsets();
  const close = useClosePage();
  return (
    <View style={[styles.row, { top }]}>
      <CircleBackgroundButton icon={icons.back} label={t("back")} onPress={() => close()} />
      <CircleBackgroundButton icon={icons.home} label={t("home")} onPress={goHome} />
      {children}
    </View>
  );
}

/** Home is the search that led here, if there was one. */
function goHome() {
  popUntil("/search");
}

const styles = StyleSheet.create({
  row: {
    position: "absolute",
    left: 0,
    right: 0,
    flexDirection: "row",
    flexWrap: "wrap",
    gap: 10,
    padding: 10,
    pointerEvents: "box-none",
  },
});
