import { PixelRatio, useWindowDimensions } from "react-native";
import { textScale } from "@/platform/text_scale";

/** On a wide browser window the app stands in a column as wide as a phone. */
export const widestScreen = 480;

/** The room that the app has; take this instead of the window's size. */
export function useScreenSize(): { width: number; height: number } {
  const { width, height } = useWindowDimensions();
  return { width: Math.min(width, widestScreen), height };
}

/** How much larger than usual the user wants texts. */
export const textScaleFactor = () => textScale * PixelRatio.getFontScale();

/** Texts so large need the room of what usually stands beside them. */
export const hasLargeTexts = () => textScaleFactor() >= 1.5;

/** Larger texts have as many more lines before they are cut. */
export const scaledLines = (usual: number) => Math.round(usual * textScaleFactor());
