import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";

export interface NetworkPictureProps {
  url: string | undefined;
  /** A photo fills its room, a drawing fits inside. */
  fit?: "cover" | "contain";
  /** What the picture says to those who can't see it; without one it is mere decoration. */
  label?: string;
  /** For a picture that matters more than the others on the page. */
  isFirst?: boolean;
  /** What stands there when the picture can't be had. */
  fallback?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Lies on the picture. */
  children?: ReactNode;
}

export interface PictureSize {
  width: number;
  height: number;
}
