/*
 * Provides the menu's first row in its two forms, the signed-in user's tile and the sign-in row,
 * together with the action that opens the sign-in page. The forms share their tile styles and the
 * trailing arrow, so they look alike in the same place. They leave the menu differently: the
 * account opens through openFromMenu, which pops the menu first, and sign-in replaces it. The
 * user's reviews are pushed on top, so that going back leads to the menu again.
 */
import { StyleSheet, View } from "react-native";
import { UserCircleAvatar } from "@/app/people/user_circle_avatar";
import { UserRating } from "@/app/people/user_rating";
import { push, replace } from "@/app/routing/app_router";
import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, grey, primary } from "@/packages/zarnel_ui/tokens/colors";
import { zThemeData } from "@/packages/zarnel_ui/tokens/theme";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { openFromMenu } from "./open_from_menu";

export function UserSection({ user }: { user: AuthenticatedUser }) {
  // Missing stats count as no reviews, and at zero the rating is shown without brackets. The
  // average is always given one decimal, so 4 becomes "4.0".
  const reviewsCount = user.stats?.reviews.count ?? 0;
  return (
    <Tappable role="link" onPress={() => openFromMenu("/account")} style={styles.tile}>
      <View style={styles.picture}>
        <UserCircleAvatar avatar={user.avatar} radius={20} isSuperSeller={user.superSeller} />
      </View>
      <View style={styles.lines}>
        <ZText type="titleSmall" style={styles.name}>
          {user.name}
        </ZText>
        <UserRating
          averageRating={user.reviewsRating.toFixed(1)}
          reviewsCount={reviewsCount}
          onTap={() => push("/user_reviews", { sellerId: user.id })}
          hasBrackets={reviewsCount > 0}
        />
      </View>
      <ZIcon icon={icons.forward} size={16} color={grey[500]} />
    </Tappable>
  );
}

/**
 * The ring is laid over the picture instead of being its border, so it doesn't take space from the
 * picture. Its radius of 22 is half of the picture's 44, which makes it a circle.
 */
export function LoginOption({ label, onTap }: { label: string; onTap: () => void }) {
  return (
    <Tappable role="link" onPress={onTap} style={styles.tile}>
      <View>
        <ZPicture path="assets/images/logged_out_user_placeholder.png" width={44} height={44} />
        <View style={[StyleSheet.absoluteFill, styles.ring]} />
      </View>
      <ZText type="titleSmall" style={[styles.name, styles.lines]}>
        {label}
      </ZText>
      <ZIcon icon={icons.forward} size={16} color={grey[500]} />
    </Tappable>
  );
}

/** The sign-in page takes the menu's place. */
export const openLogin = () => replace("/login");

/**
 * The theme's tile style is spread first, so that the values written after it win.
 */
const styles = StyleSheet.create({
  tile: {
    ...zThemeData.listTileTheme.container,
    flexDirection: "row",
    alignItems: "center",
    gap: 16,
    padding: 16,
  },
  picture: { width: 40, height: 40, borderRadius: 20, backgroundColor: colors.white },
  ring: { borderWidth: 3, borderRadius: 22, borderColor: primary[200] },
  lines: { flex: 1, gap: 4 },
  name: { fontWeight: "600" },
});
