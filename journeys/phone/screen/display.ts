/** The display of a phone that many people have, in points of so many pixels. Its owner may enlarge texts. */
export const display = { width: 1080 / 2.625, height: 2400 / 2.625, scale: 2.625, fontScale: 1 };

/** The phone shows its own signs and buttons there, over the app. */
export const insets = { top: 24, bottom: 48, left: 0, right: 0 };
