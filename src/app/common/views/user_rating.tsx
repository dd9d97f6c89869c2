import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { groupThousands } from "@/packages/localization/group_thousands";
import { lookupPlural } from "@/packages/localization/localization";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/links";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface UserRatingProps {
  averageRating: string;
  reviewsCount: number;
  onTap?: () => void;
  hasBrackets?: boolean;
}

/** A person's average stars and how many people gave them. */
export function UserRating({
  averageRating,
  reviewsCount,
  onTap,
  hasBrackets = false,
}: UserRatingProps) {
  const text =
    reviewsCount > 0
      ? lookupPlural("reviews", reviewsCount, {
          namedArgs: { count: groupThousands(reviewsCount) },
        })
      : t("no_user_reviews");
  return (
    <View style={styles.row}>
      <ZIcon icon={icons.star} size={16} color={zarnelColorsPalette.warning} />
      {reviewsCount > 0 && (
        <ZText type="labelLarge" style={styles.average}>
          {averageRating}
        </ZText>
      )}
      <ZText>
        {hasBrackets && <ZText type="labelLarge">(</ZText>}
        {onTap ? (
          <LinkTextSpan text={text} onTap={onTap} style={textTheme.labelLarge} />
        ) : (
          <ZText type="labelLarge">{text}</ZText>
        )}
        {hasBrackets && <ZText type="labelLarge">)</ZText>}
      </ZText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", alignSelf: "flex-start", gap: 8 },
  average: { fontWeight: "500" },
});
