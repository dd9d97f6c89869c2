import { useEffect, useEffectEvent, useState } from "react";
import { StyleSheet, View } from "react-native";
import { lookup } from "@/packages/localization/localization";
import { hasInternetConnection } from "@/platform/connectivity";
import { ZarnelActionButton } from "../buttons/zarnel_action_button";
import { icons } from "../icons";
import { ZIcon } from "../z_icon";
import { ZText } from "../z_text";
import { nextTry } from "./next_try";

export interface RetryBlockProps {
  /** Left out where another try can't help. */
  onRetry?: () => void;
  /** A key, or a text as it is. */
  message: string;
  isLoading?: boolean;
}

/** Without a connection that is the reason, whatever else was heard of the failure. */
export function RetryBlock({ onRetry, message, isLoading = false }: RetryBlockProps) {
  const [isOffline, setOffline] = useState<boolean>();
  useEffect(() => {
    const tell = (isOnline?: boolean) => setOffline(isOnline === false);
    if (!isLoading) hasInternetConnection().then(tell, () => tell());
  }, [isLoading]);
  const retry = useEffectEvent(() => {
    if (!isLoading) onRetry?.();
  });
  useEffect(() => {
    const tries = nextTry.subscribe(() => retry());
    return () => tries.unsubscribe();
  }, []);
  // Screen readers hear one reason, so the block holds its place in silence until that is known.
  const isKnown = isOffline !== undefined || isLoading;
  return (
    <View style={[styles.block, !isKnown && styles.unseen]}>
      <ZIcon icon={icons.error} />
      <ZText key={String(isKnown)} role={isKnown ? "alert" : undefined} style={styles.message}>
        {lookup(onRetry && isOffline ? "no_network_error" : message)}
      </ZText>
      {onRetry && (
        <ZarnelActionButton
          label={lookup("retry")}
          isCompact
          isLoading={isLoading}
          onPress={() => nextTry.next()}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: "center", alignSelf: "stretch", gap: 12, padding: 16 },
  unseen: { opacity: 0 },
  message: { textAlign: "center" },
});
