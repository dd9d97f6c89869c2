import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { lookupPlural } from "@/packages/localization/localization";
import { underlined } from "@/packages/zarnel_ui/buttons/text_links";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface UserRatingProps {
  averageRating: string;
  reviewsCount: number;
  onTap?: () => void;
  hasBrackets?: boolean;
}

export function UserRating({
  averageRating,
  reviewsCount,
  onTap,
  hasBrackets = false,
}: UserRatingProps) {
  const text = reviewsCount > 0 ? lookupPlural("reviews", reviewsCount) : t("no_user_reviews");
  const words = (
    <ZText type="labelLarge" style={styles.words}>
      {hasBrackets && "("}
      <ZText style={onTap && styles.linkText}>{text}</ZText>
      {hasBrackets && ")"}
    </ZText>
  );
  return (
    <View style={[styles.row, reviewsCount > 0 && styles.wrapping]}>
      <ZIcon icon={icons.star} size={16} color={zarnelColorsPalette.warning} />
      {reviewsCount > 0 && (
        <ZText type="labelLarge" style={styles.average}>
          {averageRating}
        </ZText>
      )}
      {onTap ? (
        <Tappable role="link" label={text} onPress={onTap} style={styles.link}>
          {words}
        </Tappable>
      ) : (
        words
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    columnGap: 8,
  },
  // Without an average, the star would stand alone above the words.
  wrapping: { flexWrap: "wrap" },
  words: { flexShrink: 1 },
  average: { fontWeight: "500" },
  // The link is high enough for a finger, which may touch the lines around it.
  link: { flexShrink: 1, paddingVertical: 12, marginVertical: -12 },
  linkText: { ...underlined, color: zarnelColorsPalette.link },
});
