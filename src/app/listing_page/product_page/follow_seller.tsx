import { t } from "@/app/common/t";
import { useIfSignedIn } from "@/app/session/use_if_signed_in";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { RectangleFavoriteButton } from "@/packages/zarnel_ui/controls/rectangle_favorite_button";
import { FavoriteBloc, UserFollowApproved, UserUnfollowed } from "./favorite_bloc";

export function FollowSeller({ sellerId }: { sellerId: string }) {
  const favorites = useBloc(FavoriteBloc);
  const isFollowed = useBlocState(FavoriteBloc, (state) => state.isSellerFollowed);
  const ifSignedIn = useIfSignedIn();
  const toggle = async () => {
    let shown = isFollowed;
    ifSignedIn(() => {
      favorites.add(isFollowed ? new UserUnfollowed(sellerId) : new UserFollowApproved(sellerId));
      shown = !isFollowed;
    });
    return shown;
  };
  return <RectangleFavoriteButton isFavorite={isFollowed} label={t("follow")} onTap={toggle} />;
}
