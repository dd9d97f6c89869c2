import { StyleSheet, View } from "react-native";
import { CentredSpinner } from "../spinner";
import { zarnelColorsPalette } from "../tokens/colors";

export function LoadingPage() {
  return (
    <View style={styles.page}>
      <CentredSpinner />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
});
