import { hide, preventAutoHideAsync } from "expo-splash-screen";

/** Keeps the picture of the start on screen until `hideSplash`. */
export function keepSplash(): void {
  preventAutoHideAsync().catch(() => {});
}

export function hideSplash(): void {
  hide();
}
