import { setBadgeCountAsync } from "expo-notifications";

/** Takes the number off the app's icon, where icons have one. */
export async function removeBadge(): Promise<void> {
  await setBadgeCountAsync(0);
}
