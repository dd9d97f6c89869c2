import { StyleSheet, View } from "react-native";
import type { RetryBlockProps } from "@/packages/zarnel_ui/feedback/retry_block";
import { RetryPage } from "@/packages/zarnel_ui/feedback/retry_page";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";

/** Stands in for a page that can't be had: says why, and leads back. */
export const FailedPage = (props: RetryBlockProps) => (
  <View style={styles.page}>
    <ZAppBar title="" />
    <RetryPage {...props} />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
