import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { SellerCard } from "@/app/people/seller_card";
import { AppRouter, push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { TimelineData } from "@/core/data/models/timeline";
import { useBloc, useRead } from "@/packages/bloc/provide";
import { LinkTextSpan, TextLink } from "@/packages/zarnel_ui/buttons/text_links";
import { RectangleFavoriteButton } from "@/packages/zarnel_ui/controls/rectangle_favorite_button";
import { StaggeredGridView } from "@/packages/zarnel_ui/lists/staggered_grid_view";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { SellerUpdateCardListing } from "./seller_update_card_listing";
import { FollowUser, TimelineBloc, UnfollowUser } from "./timeline_bloc";

/** As many listings as the grid shows. */
const mostShown = 5;

export function TimelineCardTile({ data }: { data: TimelineData }) {
  const bloc = useBloc(TimelineBloc);
  const read = useRead();
  const { seller, category, ads, adsCount } = data;

  const toggle = async (isFollowed: boolean) => {
    const userNow = () => read(AuthenticationBloc).state.user;
    if (!userNow()) await push("/login").result;
    const user = userNow();
    // It may be the seller who has signed in.
    if (!user || user.id === seller.id) return isFollowed;
    bloc.add(isFollowed ? new UnfollowUser(seller.id) : new FollowUser(seller.id));
    return !isFollowed;
  };

  return (
    <View style={styles.card}>
      <SellerCard
        seller={seller}
        action={
          <RectangleFavoriteButton
            isFavorite={seller.isFollowed}
            label={`${t("follow")}: ${seller.name}`}
            onTap={toggle}
          />
        }
      />
      <ZText>
        {t("timeline_tab.items_added", { args: [adsCount] })}{" "}
        <LinkTextSpan
          text={category.name}
          style={styles.category}
          onTap={() => AppRouter.goToSearchPageWithCategory(category)}
        />
      </ZText>
      <StaggeredGridView
        items={ads}
        keyOf={({ id }) => id}
        renderItem={(listing, isFullWidth) => (
          <SellerUpdateCardListing listing={listing} isFullWidth={isFullWidth} />
        )}
      />
      {adsCount > mostShown && (
        <TextLink
          text={t("timeline_tab.see_all_items", { args: [adsCount] })}
          alignment="flex-start"
          onTap={() => AppRouter.goToUserPageWithCategory(category, seller)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, marginBottom: 12, padding: 16, backgroundColor: colors.white },
  category: { fontWeight: "500" },
});
