import { StyleSheet, View } from "react-native";
import { RetryBlock, type RetryBlockProps } from "@/packages/zarnel_ui/feedback/retry_block";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";

/** Stands in for a page that failed as a whole. */
export const RetryPage = (props: RetryBlockProps) => (
  <View style={styles.page}>
    <RetryBlock {...props} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: "center", backgroundColor: zarnelColorsPalette.white },
});
