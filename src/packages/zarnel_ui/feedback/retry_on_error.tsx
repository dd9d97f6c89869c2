import { useEffect, useRef } from "react";
import { View } from "react-native";
import { useBringIntoView } from "./bring_into_view";
import { RetryBlock, type RetryBlockProps } from "./retry_block";

/** A retry block that scrolls into sight when it appears, as at the end of a list. */
export function RetryOnError(props: RetryBlockProps) {
  const view = useRef<View>(null);
  const bringIntoView = useBringIntoView();
  useEffect(() => {
    const frame = requestAnimationFrame(() => bringIntoView(view.current));
    return () => cancelAnimationFrame(frame);
  }, [bringIntoView]);
  return (
    <View ref={view} collapsable={false}>
      <RetryBlock {...props} />
    </View>
  );
}
