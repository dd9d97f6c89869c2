import { Image, type ImageContentFit, type ImageStyle } from "expo-image";
import type { DimensionValue, StyleProp } from "react-native";
import type { PathWithValue } from "./image_assets";
import { pictures } from "./pictures";

export type PicturePath = keyof typeof pictures | PathWithValue;

interface ZPictureProps {
  /** "assets/images/hourglass.svg", or a path made by `ImageAssets`. */
  path: PicturePath;
  /** With one measure given, the other follows from the picture. */
  width?: DimensionValue;
  height?: DimensionValue;
  fit?: ImageContentFit;
  /** What the picture says to those who can't see it; without one it is mere decoration. */
  label?: string;
  style?: StyleProp<ImageStyle>;
}

type Picture = (typeof pictures)[keyof typeof pictures];

// Only couriers come from the server under names we may not know.
const fallback = pictures["assets/images/courier_logos/shipping-cost-icon.svg"];

export function ZPicture({ path, width, height, fit = "contain", label, style }: ZPictureProps) {
  const picture = (pictures as Record<string, Picture | undefined>)[path] ?? fallback;
  const aspectRatio = width === undefined || height === undefined ? picture.ratio : undefined;
  return (
    <Image
      source={picture.source}
      contentFit={fit}
      accessibilityLabel={label ?? ""} // In the browser, expo-image 57 forgets `alt`.
      style={[{ width, height, aspectRatio }, style]}
    />
  );
}
