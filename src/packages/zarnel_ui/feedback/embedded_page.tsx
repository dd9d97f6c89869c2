import { type ComponentProps, useState } from "react";
import { StyleSheet, View } from "react-native";
import { WebPage } from "@/platform/web_view";
import { RetryBlock } from "./retry_block";

/** A page of the web inside one of ours. When it can't be had, it can be asked for again. */
export function EmbeddedPage(props: Omit<ComponentProps<typeof WebPage>, "onFailed">) {
  const [hasFailed, setFailed] = useState(false);
  if (!hasFailed) return <WebPage {...props} onFailed={() => setFailed(true)} />;
  return (
    <View style={styles.problem}>
      <RetryBlock message="something_went_wrong" onRetry={() => setFailed(false)} />
    </View>
  );
}

const styles = StyleSheet.create({
  problem: { flex: 1, justifyContent: "center" },
});
