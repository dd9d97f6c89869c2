import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { UserCircleAvatar } from "@/app/people/user_circle_avatar";
import { UserRating } from "@/app/people/user_rating";
import { AppRouter, push } from "@/app/routing/app_router";
import type { User } from "@/core/data/models/user";
import { useBloc } from "@/packages/bloc/provide";
import { RectangleFavoriteButton } from "@/packages/zarnel_ui/controls/rectangle_favorite_button";
import { Divider } from "@/packages/zarnel_ui/divider";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelAlertDialog } from "@/packages/zarnel_ui/overlays/zarnel_alert_dialog";
import { scaledLines } from "@/packages/zarnel_ui/screen_size";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { FavoriteSellersBloc, UnfollowSeller } from "./favorite_sellers_bloc";

export function FavoriteSellerCard({ seller }: { seller: User }) {
  const bloc = useBloc(FavoriteSellersBloc);
  const { id, name, avatar, superSeller, reviews, isFollowed } = seller;

  const unfollow = async (wasFollowed: boolean) => {
    const { result } = showZarnelDialog<boolean>(() => (
      <ZarnelAlertDialog
        title={t("unfollow_user_dialog.title", { args: [name] })}
        content={t("unfollow_user_dialog.body")}
        confirmLabel={t("unfollow_user_dialog.cta.main")}
        cancelLabel={t("unfollow_user_dialog.cta.secondary")}
        onConfirm={() => bloc.add(new UnfollowSeller(id))}
      />
    ));
    const isConfirmed = await result;
    return isConfirmed === undefined ? wasFollowed : !isConfirmed;
  };

  return (
    <View style={styles.item}>
      <View style={styles.row}>
        <Tappable
          role="link"
          onPress={() => AppRouter.goToSearchPageWithSeller(seller)}
          style={styles.seller}
        >
          <UserCircleAvatar avatar={avatar} radius={32} isSuperSeller={superSeller} hasBadge />
          <View style={styles.texts}>
            <ZText type="titleMedium" numberOfLines={scaledLines(1)} style={styles.name}>
              {name}
            </ZText>
            <UserRating
              averageRating={reviews?.rating ?? ""}
              reviewsCount={reviews?.count ?? 0}
              onTap={() => push("/user_reviews", { sellerId: id })}
            />
          </View>
        </Tappable>
        <RectangleFavoriteButton
          isFavorite={isFollowed}
          label={`${t("following")}: ${name}`}
          onTap={unfollow}
        />
      </View>
      <Divider />
    </View>
  );
}

const styles = StyleSheet.create({
  item: { gap: 16, marginHorizontal: 16, marginTop: 16 },
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  seller: { flex: 1, flexDirection: "row", alignItems: "center", gap: 12 },
  texts: { flex: 1, gap: 4 },
  name: { fontWeight: "600" },
});
