import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { push } from "@/app/routing/app_router";
import type { User } from "@/core/data/models/user";
import { icons } from "@/packages/zarnel_ui/icons";
import { scaledLines } from "@/packages/zarnel_ui/screen_size";
import { primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { UserCircleAvatar } from "./user_circle_avatar";
import { UserRating } from "./user_rating";

interface Props {
  user: User;
  place?: string;
  isCompact?: boolean;
  /** Set where the reviews are in sight already. */
  isAboveReviews?: boolean;
  children?: ReactNode;
}

export function UserCard({ user, place, isCompact = false, isAboveReviews, children }: Props) {
  const { id, avatar, name, superSeller, reviews } = user;
  return (
    <View style={styles.card}>
      <UserCircleAvatar
        avatar={avatar}
        radius={isCompact ? 22 : 30}
        isSuperSeller={superSeller}
        hasBadge
      />
      <View style={[styles.texts, isCompact && styles.compactTexts]}>
        <ZText
          type={isCompact ? "titleSmall" : "titleMedium"}
          numberOfLines={isCompact ? scaledLines(1) : undefined}
        >
          {name}
        </ZText>
        <UserRating
          averageRating={reviews?.rating ?? ""}
          reviewsCount={reviews?.count ?? 0}
          onTap={isAboveReviews ? undefined : () => push("/user_reviews", { sellerId: id })}
        />
        {place !== undefined && (
          <View style={styles.place}>
            <ZIcon icon={icons.place} size={16} color={primary.main} />
            <ZText numberOfLines={scaledLines(1)} style={styles.placeName}>
              {place}
            </ZText>
          </View>
        )}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: "row", alignItems: "center", gap: 12 },
  texts: { flexGrow: 1, flexShrink: 1, gap: 4 },
  compactTexts: { gap: 2 },
  place: { flexDirection: "row", alignItems: "center", gap: 4 },
  placeName: { flexShrink: 1 },
});
