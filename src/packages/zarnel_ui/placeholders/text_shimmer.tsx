import type { DimensionValue } from "react-native";
import { ShimmerEffect } from "./shimmer_effect";

/** Stands for a line of text. */
export function TextShimmer({
  height,
  width = "100%",
}: {
  height: number;
  width?: DimensionValue;
}) {
  return <ShimmerEffect style={{ height, width, borderRadius: 10 }} />;
}
