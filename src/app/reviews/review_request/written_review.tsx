import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import type { ReviewDetails } from "@/core/data/models/reviews";
import { dateInWords } from "@/packages/localization/format_date";
import { ZRatingBar } from "@/packages/zarnel_ui/inputs/z_rating_bar";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ReviewPoints } from "../points_wrap_layout";

interface ReviewRequestBackgroundProps {
  title: string;
  children: ReactNode;
}

export const ReviewRequestBackground = ({ title, children }: ReviewRequestBackgroundProps) => (
  <View style={styles.block}>
    <ZText role="heading" aria-level={2} type="labelLarge" style={styles.title}>
      {title}
    </ZText>
    {children}
  </View>
);

export const ExpectedReview = ({ title, text }: { title: string; text: string }) => (
  <ReviewRequestBackground title={title}>
    <ZText>{text}</ZText>
  </ReviewRequestBackground>
);

export const WrittenReview = ({ title, review }: { title: string; review: ReviewDetails }) => (
  <ReviewRequestBackground title={title}>
    <ZRatingBar.medium rating={review.rating} />
    <ReviewPoints {...review.options} />
    <ZText type="bodySmall" style={styles.date}>
      {dateInWords(review.createdAt)}
    </ZText>
  </ReviewRequestBackground>
);

const styles = StyleSheet.create({
  block: { gap: 12, padding: 16 },
  title: { fontWeight: "500", color: colors.darkBlue },
  date: { color: grey[700] },
});
