import type { ReactNode, RefObject } from "react";
import type { View } from "react-native";
import { preferences } from "@/platform/preferences";
import { openOverlays } from "../overlays/open_overlays";

/** A view of a page that new people are pointed at. */
export type Target = RefObject<View | null>;

type Showcase = "conversation" | "user_info_showcase" | "has_seen_notification_showcase";

/**
 * Shows something about a view, once on this device. It is seen when it was closed, in whatever way, but not
 * when its page went away below it. Answers whether it was seen now.
 */
export async function showOnce(
  showcase: Showcase,
  target: Target,
  build: () => ReactNode,
): Promise<boolean> {
  if (preferences.read(showcase) === "true") return false;
  if (!target.current || openOverlays.front) return false;
  await openOverlays.open({ kind: "tour", isDismissible: true }, build).result;
  if (!target.current) return false;
  await preferences.write(showcase, "true");
  return true;
}
