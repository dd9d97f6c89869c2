import { ShimmerEffect } from "./shimmer_effect";

export function UserPictureCircleShimmer({ size = 60 }: { size?: number }) {
  return <ShimmerEffect style={{ width: size, height: size, borderRadius: size / 2 }} />;
}
