declare global {
  /** The built page has it: see scripts/lib/start_app.mjs. */
  var loadAllCode: (() => Promise<void>) | undefined;
}

/**
 * Fetches the code of all pages ahead. The next version of the app takes it away, and whoever has something under way
 * needs it to the end. What doesn't come is fetched when it is needed.
 */
export function fetchAllCode(): void {
  void globalThis.loadAllCode?.();
}
