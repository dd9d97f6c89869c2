import { StyleSheet, View } from "react-native";
import { useScreenSize } from "../screen_size";
import { sizeBeside } from "../tokens/text_theme";
import { TextShimmer } from "./text_shimmer";
import { UserPictureCircleShimmer } from "./user_picture_circle_shimmer";

export function MoreFromSellerCardShimmer() {
  const { width } = useScreenSize();
  return (
    <View style={styles.row}>
      <UserPictureCircleShimmer />
      <View style={styles.texts}>
        <TextShimmer height={sizeBeside("bodyLarge")} width={width / 2} />
        <TextShimmer height={sizeBeside("bodySmall")} width={width / 4} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 16 },
  texts: { gap: 4 },
});
