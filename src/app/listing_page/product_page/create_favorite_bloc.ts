import { tellFailure } from "@/app/common/tell_failure";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Read } from "@/packages/bloc/scope";
import { FavoriteBloc, FavoriteState } from "./favorite_bloc";
import { ProductBloc } from "./product_bloc";

/** The page has loaded the listing by the time its heart is drawn. */
export function createFavoriteBloc(read: Read): FavoriteBloc {
  const { product } = read(ProductBloc).state;
  if (!product) throw new Error("The listing isn't loaded yet");
  const { id, isFavorite, stats, seller } = product;
  const favorites = new FavoriteBloc(
    new FavoriteState(
      id,
      isFavorite,
      stats?.favorites ?? 0,
      seller?.isFollowed ?? false,
      seller?.id,
    ),
    () => read(AuthenticationBloc).state.user?.id,
  );
  // The page may be gone by the time this can be told, so it is told here.
  favorites.stream.subscribe(({ error }) => {
    if (error) tellFailure(error);
  });
  return favorites;
}
