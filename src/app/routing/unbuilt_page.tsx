import { StyleSheet, View } from "react-native";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";

/** Stands in for a page that isn't there yet. */
export function UnbuiltPage({ name }: { name: string }) {
  return (
    <View style={styles.page}>
      <ZText type="titleMedium">{name}</ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: zarnelColorsPalette.white,
  },
});
