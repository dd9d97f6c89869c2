import { useSyncExternalStore } from "react";
import { AccessibilityInfo } from "react-native";

let isReduced = false;
const followers = new Set<() => void>();
let isFollowing = false;

/** Whether the user asked the phone or the browser for little motion. */
export const useReducedMotion = (): boolean => useSyncExternalStore(follow, () => isReduced);

function follow(onChange: () => void): () => void {
  followDevice();
  followers.add(onChange);
  return () => void followers.delete(onChange);
}

/**
 * react-native-web 0.21 takes back only the last of several listeners, so there is one for all. Try one for
 * each view when the package is updated.
 */
function followDevice(): void {
  if (isFollowing) return;
  isFollowing = true;
  const change = (now: boolean) => {
    isReduced = now;
    for (const tell of followers) tell();
  };
  void AccessibilityInfo.isReduceMotionEnabled().then(change);
  AccessibilityInfo.addEventListener("reduceMotionChanged", change);
}
