import { StyleSheet, View } from "react-native";
import type { ReviewOption } from "@/core/data/models/reviews";
import { lookup, lookupPlural } from "@/packages/localization/localization";
import { ReviewChip } from "@/packages/zarnel_ui/controls/review_chip";
import { LinearPercentIndicator } from "@/packages/zarnel_ui/feedback/linear_percent_indicator";
import { icons } from "@/packages/zarnel_ui/icons";
import { ZRatingBar } from "@/packages/zarnel_ui/inputs/z_rating_bar";
import { zarnelColorsPalette as colors, grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { PointsWrapLayout } from "../points_wrap_layout";

interface UserRatingOverviewProps {
  /** The average in the server's own words. */
  average: string;
  count: number;
  /** How many reviews gave "1" star, "2" and so on. */
  ratingGroups: Readonly<Record<string, number>>;
}

export function UserRatingOverview({ average, count, ratingGroups }: UserRatingOverviewProps) {
  return (
    <View style={styles.section}>
      <View style={styles.average}>
        <View>
          <ZRatingBar.medium rating={Number(average.replace(",", ".")) || 0} />
        </View>
        <ZText type="titleLarge">{average}</ZText>
        <ZText>{lookupPlural("review_average", count)}</ZText>
      </View>
      {[5, 4, 3, 2, 1].map((stars) => (
        <LinearRating key={stars} stars={stars} given={ratingGroups[stars] ?? 0} count={count} />
      ))}
    </View>
  );
}

interface LinearRatingProps {
  stars: number;
  given: number;
  count: number;
}

const LinearRating = ({ stars, given, count }: LinearRatingProps) => (
  <LinearPercentIndicator
    label={lookup("rating_of_five", { args: [stars] })}
    percent={Math.min(1, given / count)}
    backgroundColor={grey[100]}
    leading={
      <View style={styles.stars}>
        <ZText>{stars}</ZText>
        <ZIcon icon={icons.star} size={16} color={colors.warning} />
      </View>
    }
    trailing={<ZText style={styles.given}>{given}</ZText>}
  />
);

interface ReviewOptionGroupSectionProps {
  isPositive: boolean;
  title: string;
  subtitle: string;
  groups: readonly ReviewOption[];
}

export function ReviewOptionGroupSection({
  isPositive,
  title,
  subtitle,
  groups,
}: ReviewOptionGroupSectionProps) {
  const Chip = isPositive ? ReviewChip.positive : ReviewChip.negative;
  const given = groups.filter((group) => group.isPositive === isPositive);
  if (given.length === 0) return null;
  return (
    <View style={styles.section}>
      <View>
        <ZText role="heading" aria-level={2} type="titleSmall" style={styles.centred}>
          {title}
        </ZText>
        <ZText type="bodySmall" style={[styles.centred, styles.subtitle]}>
          {subtitle}
        </ZText>
      </View>
      <PointsWrapLayout isCentred>
        {given.map(({ label, count }) => (
          <Chip key={label} label={label} count={count} />
        ))}
      </PointsWrapLayout>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12, padding: 16 },
  average: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "center",
    gap: 8,
  },
  stars: { width: 32, flexDirection: "row", alignItems: "center", justifyContent: "space-between" },
  given: { minWidth: 24, textAlign: "right" },
  centred: { textAlign: "center" },
  subtitle: { color: grey[700] },
});
