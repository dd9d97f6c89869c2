import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { useIfSignedIn } from "@/app/session/use_if_signed_in";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { LikeBurst } from "@/packages/zarnel_ui/controls/like_burst";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors, withOpacity } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { CardListingFavoriteBloc, Favorite, UnFavorite } from "./card_listing_favorite_bloc";

interface Props {
  listingId: string;
  isFavorite: boolean;
}

interface TappedFavorite {
  listingId: string;
  bloc: CardListingFavoriteBloc;
  /** The server has yet to answer. */
  isWaiting: boolean;
}

/**
 * The heart in the corner of a listing's card. It answers at once, and goes back when the server refuses. A feed has
 * many hearts and few are ever tapped, so what a tap needs is made by the first one.
 */
export function CardListingLikeButton({ listingId, isFavorite }: Props) {
  const ifSignedIn = useIfSignedIn();
  const [favorite, setFavorite] = useState<TappedFavorite>();
  const [tapped, setTapped] = useState<{ isLiked: boolean; was: boolean }>();
  const [isTouched, setTouched] = useState(false);

  if (favorite && favorite.listingId !== listingId) {
    // The card shows another listing now.
    setFavorite(undefined);
    setTapped(undefined);
  } else if (tapped && tapped.was !== isFavorite) {
    // The listing itself has changed, and holds over what was tapped here, unless that is still to come.
    setTapped(favorite?.isWaiting ? { ...tapped, was: isFavorite } : undefined);
  }
  const isLiked = tapped?.isLiked ?? isFavorite;

  const toggle = () =>
    ifSignedIn(() => {
      const bloc = favorite?.bloc ?? new CardListingFavoriteBloc(listingId);
      setFavorite({ listingId, bloc, isWaiting: true });
      setTapped({ isLiked: !isLiked, was: isFavorite });
      bloc.add(isLiked ? new UnFavorite() : new Favorite());
    });

  return (
    <Tappable
      role="switch"
      aria-checked={isLiked}
      label={t("favorite")}
      onPressIn={() => setTouched(true)}
      onPress={toggle}
      hitSlop={6}
      style={styles.button}
    >
      {isTouched && (
        <View key={listingId} style={styles.burst}>
          <LikeBurst isLiked={isLiked}>{null}</LikeBurst>
        </View>
      )}
      <ZIcon icon={isLiked ? icons.heartFilled : icons.heart} size={24} color={colors.secondary} />
      {favorite && (
        <FavoriteAnswers
          bloc={favorite.bloc}
          onWaiting={(isWaiting) => setFavorite({ ...favorite, isWaiting })}
          onError={() => setTapped(undefined)}
        />
      )}
    </Tappable>
  );
}

interface FavoriteAnswersProps {
  bloc: CardListingFavoriteBloc;
  onWaiting: (isWaiting: boolean) => void;
  onError: () => void;
}

function FavoriteAnswers({ bloc, onWaiting, onError }: FavoriteAnswersProps) {
  useBlocListener(bloc, (_, { waiting, failure }) => {
    onWaiting(waiting > 0);
    if (!failure) return;
    onError();
    tellFailure(failure);
  });
  return null;
}

const size = 36;

const styles = StyleSheet.create({
  button: {
    position: "absolute",
    top: 10,
    right: 10,
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: withOpacity(colors.white, 0.85),
  },
  burst: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    pointerEvents: "none",
    // The heart is made for a listing's page, where it is larger.
    transform: [{ scale: 0.8 }],
  },
});
