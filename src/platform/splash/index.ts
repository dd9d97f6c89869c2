/** Keeps the picture of the start on screen until `hideSplash`; the page begins with it. */
export function keepSplash(): void {}

export function hideSplash(): void {
  document.getElementById("launch")?.remove();
}
