import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import type { ReviewOptions } from "@/core/data/models/reviews";
import { ReviewChip } from "@/packages/zarnel_ui/controls/review_chip";

interface PointsWrapLayoutProps {
  isCentred?: boolean;
  children: ReactNode;
}

export const PointsWrapLayout = ({ isCentred, children }: PointsWrapLayoutProps) => (
  <View style={[styles.chips, isCentred && styles.centred]}>{children}</View>
);

export function ReviewPoints({ positive, negative }: ReviewOptions) {
  if (positive.length + negative.length === 0) return null;
  return (
    <PointsWrapLayout>
      {positive.map(({ value, label }) => (
        <ReviewChip.positive key={value} label={label} />
      ))}
      {negative.map(({ value, label }) => (
        <ReviewChip.negative key={value} label={label} />
      ))}
    </PointsWrapLayout>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: "row", flexWrap: "wrap", columnGap: 4, rowGap: 6 },
  centred: { justifyContent: "center" },
});
