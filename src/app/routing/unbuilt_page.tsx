import { StyleSheet, View } from "react-native";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";

/** Stands in for a page that isn't there yet. */
export function UnbuiltPage({ name }: { name: string }) {
  return (
    <View style={styles.page}>
      <ZAppBar title={name} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
});
