/** The Android build carries the fonts itself. */
export async function loadFonts(): Promise<void> {}
