import { useSyncExternalStore } from "react";
import { AccessibilityInfo } from "react-native";

let isReduced = false;

/** Whether the user asked the phone or the browser for little motion. */
export const useReducedMotion = (): boolean => useSyncExternalStore(follow, () => isReduced);

function follow(onChange: () => void): () => void {
  const change = (now: boolean) => {
    isReduced = now;
    onChange();
  };
  void AccessibilityInfo.isReduceMotionEnabled().then(change);
  const subscription = AccessibilityInfo.addEventListener("reduceMotionChanged", change);
  return () => subscription.remove();
}
