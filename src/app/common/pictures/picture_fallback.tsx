import { StyleSheet, View } from "react-native";
import { icons } from "@/packages/zarnel_ui/icons";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";

export function PictureFallback({ size = 32 }: { size?: number }) {
  return (
    <View style={styles.room}>
      <ZIcon icon={icons.picture} size={size} color={grey[500]} />
    </View>
  );
}

const styles = StyleSheet.create({
  room: { flex: 1, alignItems: "center", justifyContent: "center" },
});
