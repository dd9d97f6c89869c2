import { useEffect } from "react";
import type { AdBannerProps } from "./ad_banner_props";

export async function startAds(): Promise<void> {}

/** Shows nothing until an advertisement is loaded. There are none for browsers. */
export function AdBanner({ onFailed }: AdBannerProps) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: an advertisement is asked for once
  useEffect(() => onFailed(), []);
  return null;
}
