import { StyleSheet, View } from "react-native";
import { Spinner } from "../spinner";
import { mainTheme } from "../tokens/theme";

export function LoadingScreen() {
  return (
    <View style={styles.page}>
      <Spinner />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: mainTheme.scaffoldBackgroundColor,
  },
});
