import { pushPage } from "@/app/routing/app_router";
import { androidApiLevel } from "@/platform/device";
import { openMapsApp } from "@/platform/other_apps";
import type { Position } from "@/platform/position";
import { GMaps } from "./g_maps";

/** The last Android whose phones can't show our own map. */
const lastWithoutMaps = 19;

/** Resolves when the user comes back. */
export async function openMap(position: Position, title: string): Promise<void> {
  if (androidApiLevel > lastWithoutMaps) {
    await pushPage(() => <GMaps {...position} title={title} />).result;
  } else {
    openMapsApp(position.latitude, position.longitude);
  }
}
