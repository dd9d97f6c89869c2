import { StyleSheet, View } from "react-native";
import { zarnelColorsPalette } from "../tokens/colors";
import { RetryBlock, type RetryBlockProps } from "./retry_block";

export const RetryPage = (props: RetryBlockProps) => (
  <View style={styles.page}>
    <RetryBlock {...props} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: "center", backgroundColor: zarnelColorsPalette.white },
});
