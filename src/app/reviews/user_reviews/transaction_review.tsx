import { StyleSheet, View } from "react-native";
import { DateTimeHelper } from "@/app/common/date_time_helper";
import type { ReviewDetails } from "@/core/data/models/reviews";
import { ZRatingBar } from "@/packages/zarnel_ui/inputs/z_rating_bar";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ReviewPoints } from "../points_wrap_layout";

export function TransactionReview({ review }: { review: ReviewDetails }) {
  const { name, createdAt, categoryName, rating, options } = review;
  return (
    <View style={styles.review}>
      <View style={styles.row}>
        <ZText type="titleSmall" style={styles.name}>
          {name}
        </ZText>
        <ZText type="bodySmall" style={styles.muted}>
          {DateTimeHelper.timeAgo(createdAt)}
        </ZText>
      </View>
      <ZText type="bodySmall" style={styles.muted}>
        {categoryName}
      </ZText>
      <ZRatingBar.medium rating={rating} />
      <ReviewPoints {...options} />
    </View>
  );
}

const styles = StyleSheet.create({
  review: { gap: 8, padding: 16 },
  // A name stays whole with large texts.
  row: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", columnGap: 12 },
  name: { flexShrink: 1 },
  muted: { color: grey[700] },
});
