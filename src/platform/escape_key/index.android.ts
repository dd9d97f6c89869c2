/** The phone has a back button instead. */
export function onEscapeKey(_listener: () => boolean): () => void {
  return () => {};
}
