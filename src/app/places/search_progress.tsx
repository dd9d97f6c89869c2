import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { MovingView, moves } from "@/packages/zarnel_ui/motion/moving_view";
import { withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";

/** The bar keeps its room while nothing moves, so that nothing jumps. */
export function SearchProgress({ isActive }: { isActive: boolean }) {
  return <View style={styles.room}>{isActive && <MovingBar />}</View>;
}

function MovingBar() {
  return (
    <View role="progressbar" aria-label={t("loading")} style={styles.track}>
      <MovingView motion={running} style={styles.bar} />
    </View>
  );
}

const running = moves({
  frames: { from: { transform: "translateX(-100%)" }, to: { transform: "translateX(250%)" } },
  ms: 1200,
  curve: "ease-in-out",
});

const { color } = zThemeData.progressIndicatorThemeData;

const styles = StyleSheet.create({
  room: { height: 2 },
  track: { flex: 1, overflow: "hidden", backgroundColor: withOpacity(color, 0.2) },
  bar: { position: "absolute", width: "40%", height: 2, backgroundColor: color },
});
