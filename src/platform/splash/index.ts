/** Keeps the picture of the start on screen until `hideSplash`; a browser has none. */
export function keepSplash(): void {}

export function hideSplash(): void {}
