/** Takes the number off the app's icon, where icons have one. */
export async function removeBadge(): Promise<void> {
  await globalThis.navigator?.clearAppBadge?.().catch(() => {});
}
