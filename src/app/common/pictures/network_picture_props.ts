import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";

export interface NetworkPictureProps {
  url: string | undefined;
  /** A photo covers its room; a drawing is contained in it. */
  fit?: "cover" | "contain";
  /** What the picture says to those who can't see it; without one it is mere decoration. */
  label?: string;
  /** This picture matters more than the others on the page. */
  isFirst?: boolean;
  /** The picture is also looked at from near. */
  isZoomable?: boolean;
  fallback?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Drawn over the picture. */
  children?: ReactNode;
}

export interface PictureSize {
  width: number;
  height: number;
}
