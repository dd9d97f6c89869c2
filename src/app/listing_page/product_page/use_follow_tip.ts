/*
 * Turns the favourites' showFollowTip flag into a snackbar that offers to follow the seller. While
 * the seller's id is undefined no tip appears, as there would be nobody to follow.
 */
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { FavoriteBloc, UserFollowApproved } from "./favorite_bloc";

/** Suggests to follow the seller of a new favourite. */
export function useFollowTip(sellerId: string | undefined): void {
  const favorites = useBloc(FavoriteBloc);
  useBlocListener(FavoriteBloc, (_, { showFollowTip }) => {
    if (!showFollowTip || sellerId === undefined) return;
    ZarnelSnackbar.success(t("follow_seller_tip"), {
      dismissLabel: t("follow"),
      // Following hangs on the snackbar's dismiss button, which is labelled accordingly.
      onDismissClick: () => favorites.add(new UserFollowApproved(sellerId)),
    });
  });
}
