/** A slight knock, as a key gives. */
export function lightImpact(): void {
  globalThis.navigator?.vibrate?.(10);
}
