import { useState } from "react";
import { t } from "@/app/common/t";
import { useIfSignedIn } from "@/app/session/use_if_signed_in";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { LikeBurst } from "@/packages/zarnel_ui/controls/like_burst";
import { icons } from "@/packages/zarnel_ui/icons";
import { Tappable } from "@/packages/zarnel_ui/tappable";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { actionBox } from "./action_box";
import { FavoriteAd, FavoriteBloc, UnfavoriteAd } from "./favorite_bloc";

interface Props {
  productId: string;
  sellerId?: string;
}

/** The heart answers at once, and goes back when the server refuses. */
export function FavoriteButton({ productId, sellerId }: Props) {
  const favorites = useBloc(FavoriteBloc);
  const isFavorite = useBlocState(FavoriteBloc, (state) => state.isFavorite);
  const ifSignedIn = useIfSignedIn();
  const [tapped, setTapped] = useState<boolean>();
  const isLiked = tapped ?? isFavorite;

  useBlocListener(FavoriteBloc, (_, next) => {
    if (next.error || next.isFavorite === tapped) setTapped(undefined);
  });

  const toggle = () =>
    ifSignedIn(() => {
      setTapped(!isLiked);
      favorites.add(isLiked ? new UnfavoriteAd(productId) : new FavoriteAd(sellerId));
    });
  return (
    <Tappable
      role="switch"
      aria-checked={isLiked}
      label={t("favorite")}
      onPress={toggle}
      style={actionBox}
    >
      <LikeBurst isLiked={isLiked}>
        <ZIcon
          icon={isLiked ? icons.heartFilled : icons.heart}
          size={22}
          color={colors.secondary}
        />
      </LikeBurst>
    </Tappable>
  );
}
