/*
 * Shows the seller with the place of the listing, and opens a search for the seller's listings on
 * a tap. Where following is allowed, a button beside it reads the follow state from FavoriteBloc
 * and sends its events there, once the user is signed in.
 */
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { AppRouter } from "@/app/routing/app_router";
import type { Place } from "@/core/data/models/place";
import type { User } from "@/core/data/models/user";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { RectangleFavoriteButton } from "@/packages/zarnel_ui/controls/rectangle_favorite_button";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { UserCard } from "../seller_profile/user_card";
import { FavoriteBloc, UserFollowApproved, UserUnfollowed } from "./favorite_bloc";
import { useIfSignedIn } from "./use_if_signed_in";

interface Props {
  seller: User;
  /**
   * A missing place and an empty regionAddress both reach the card as undefined.
   */
  place?: Place;
  /**
   * FollowSeller is mounted only when this is true, so a card without the button doesn't use
   * FavoriteBloc.
   */
  canFollow?: boolean;
}

/** Who sells the listing and where; leads to all that they sell. */
export function SellerCard({ seller, place, canFollow = false }: Props) {
  return (
    <View style={styles.card}>
      <Tappable
        role="link"
        onPress={() => AppRouter.goToSearchPageWithSeller(seller)}
        style={styles.seller}
      >
        <UserCard user={seller} place={place?.regionAddress || undefined} />
      </Tappable>
      {canFollow && <FollowSeller sellerId={seller.id} />}
    </View>
  );
}

function FollowSeller({ sellerId }: { sellerId: string }) {
  const favorites = useBloc(FavoriteBloc);
  const isFollowed = useBlocState(FavoriteBloc, (state) => state.isSellerFollowed);
  const ifSignedIn = useIfSignedIn();
  const toggle = async () => {
    // Without a sign-in no event is added, and the button gets its present value back.
    if (!(await ifSignedIn())) return isFollowed;
    favorites.add(isFollowed ? new UserUnfollowed(sellerId) : new UserFollowApproved(sellerId));
    // Tells the button the new value without waiting for the server; a refused request changes the
    // bloc's state back.
    return !isFollowed;
  };
  return <RectangleFavoriteButton isFavorite={isFollowed} label={t("follow")} onTap={toggle} />;
}

const styles = StyleSheet.create({
  card: { flexDirection: "row", alignItems: "center", gap: 12 },
  seller: { flex: 1 },
});
