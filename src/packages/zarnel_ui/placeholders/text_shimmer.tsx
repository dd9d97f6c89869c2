import type { DimensionValue } from "react-native";
import { ShimmerEffect } from "./shimmer_effect";

/** Takes the place of a line of text. */
export function TextShimmer({
  height,
  width = "100%",
  isStill,
}: {
  height: number;
  width?: DimensionValue;
  isStill?: boolean;
}) {
  return <ShimmerEffect isStill={isStill} style={{ height, width, borderRadius: 10 }} />;
}
