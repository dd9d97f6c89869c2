import { type ComponentProps, useState } from "react";
import { StyleSheet, View } from "react-native";
import { WebPage } from "@/platform/web_view";
import { CentredSpinner } from "../spinner";
import { zarnelColorsPalette as colors } from "../tokens/colors";
import { RetryBlock } from "./retry_block";

type EmbeddedPageProps = Omit<ComponentProps<typeof WebPage>, "onFailed" | "onLoaded">;

/** A page of the web inside one of ours. When it can't be had, it can be asked for again. */
export function EmbeddedPage(props: EmbeddedPageProps) {
  const [state, setState] = useState<"loading" | "loaded" | "failed">("loading");
  if (state === "failed") {
    return (
      <View style={styles.problem}>
        <RetryBlock message="something_went_wrong" onRetry={() => setState("loading")} />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <WebPage
        {...props}
        onFailed={() => setState("failed")}
        // Also told of a page that has failed.
        onLoaded={() => setState((now) => (now === "loading" ? "loaded" : now))}
      />
      {state === "loading" && (
        <View style={[StyleSheet.absoluteFill, styles.veil]}>
          <CentredSpinner />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  problem: { flex: 1, justifyContent: "center" },
  veil: { backgroundColor: colors.white },
});
