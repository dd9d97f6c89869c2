import { Easing, StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { icons } from "@/packages/zarnel_ui/icons";
import { fullTurn } from "@/packages/zarnel_ui/motion/frames";
import { MovingView, moves } from "@/packages/zarnel_ui/motion/moving_view";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function FetchingGpsData() {
  return (
    <View style={styles.column}>
      <MovingView motion={turning}>
        <ZIcon icon={icons.myPosition} size={32} />
      </MovingView>
      <ZText role="status">{t("fetching_gps_data")}</ZText>
    </View>
  );
}

const turning = moves({
  frames: fullTurn(Easing.out(Easing.elastic(1))),
  ms: 2000,
  isMirrored: true,
});

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: "center", justifyContent: "center", gap: 8 },
});
