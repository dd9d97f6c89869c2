/** Writes a whole number with a point between thousands, the same in every language of the app. */
export function groupThousands(count: number): string {
  return String(count).replace(/\B(?=(\d{3})+$)/g, ".");
}
