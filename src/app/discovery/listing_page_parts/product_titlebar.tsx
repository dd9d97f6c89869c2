import { StyleSheet, View } from "react-native";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function ProductTitlebar({ title }: { title: string }) {
  return (
    <View style={styles.bar}>
      <ZText role="heading" aria-level={1} type="titleLarge" numberOfLines={2}>
        {title}
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 70,
    justifyContent: "center",
    paddingHorizontal: 16,
    backgroundColor: colors.white,
  },
});
