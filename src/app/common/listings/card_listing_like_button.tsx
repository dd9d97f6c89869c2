import { useState } from "react";
import { AuthenticationBloc } from "@/app/common/blocs/authentication_bloc";
import { AuthenticationAuthenticated } from "@/app/common/blocs/authentication_state";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { Provide, provide, useRead } from "@/packages/bloc/provide";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { CardListingFavoriteBloc, Favorite, UnFavorite } from "./card_listing_favorite_bloc";
import { LikeButton } from "./like_button";

interface Props {
  listingId: string;
  isFavorite: boolean;
}

/** The heart of a listing's card. It answers at once, and goes back when the server refuses. */
export function CardListingLikeButton({ listingId, isFavorite }: Props) {
  return (
    <Provide
      key={listingId}
      all={[provide(CardListingFavoriteBloc, () => new CardListingFavoriteBloc(listingId))]}
    >
      <Heart isFavorite={isFavorite} />
    </Provide>
  );
}

function Heart({ isFavorite }: Pick<Props, "isFavorite">) {
  const read = useRead();
  const [tapped, setTapped] = useState<{ isLiked: boolean; was: boolean }>();
  // Once the listing itself has changed, it holds over what was tapped here.
  if (tapped && tapped.was !== isFavorite) setTapped(undefined);
  const isLiked = tapped?.isLiked ?? isFavorite;

  const toggle = () => {
    if (!(read(AuthenticationBloc).state instanceof AuthenticationAuthenticated)) {
      push("/login");
      return;
    }
    setTapped({ isLiked: !isLiked, was: isFavorite });
    read(CardListingFavoriteBloc).add(isLiked ? new UnFavorite() : new Favorite());
  };
  return (
    <>
      <LikeButton isLiked={isLiked} onPress={toggle} />
      {tapped && <OnFavoriteChangeError onError={() => setTapped(undefined)} />}
    </>
  );
}

/** Most hearts are never tapped, so nobody listens before. */
function OnFavoriteChangeError({ onError }: { onError: () => void }) {
  useBlocListener(CardListingFavoriteBloc, (_, { failure }) => {
    if (!failure) return;
    onError();
    ZarnelSnackbar.error(t(failure.message));
  });
  return null;
}
