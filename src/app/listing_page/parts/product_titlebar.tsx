import { StyleSheet, View } from "react-native";
import { scaledLines } from "@/packages/zarnel_ui/screen_size";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

export function ProductTitlebar({ title }: { title: string }) {
  return (
    <View style={styles.bar}>
      <ZText role="heading" aria-level={1} type="titleLarge" numberOfLines={scaledLines(2)}>
        {title}
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 70,
    justifyContent: "center",
    paddingHorizontal: 16,
    paddingVertical: 8,
    backgroundColor: colors.white,
  },
});
