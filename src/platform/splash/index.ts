/** The page begins with the picture of the start, which stays until `hideSplash`. */
export function keepSplash(): void {}

export function hideSplash(): void {
  document.getElementById("launch")?.remove();
}
