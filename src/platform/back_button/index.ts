/**
 * Hears the phone's back button, the latest listener first; one that answers true ends the matter.
 * Returns how to stop. A browser's back button changes the address instead.
 */
export function onBackButton(_listener: () => boolean): () => void {
  return () => {};
}
