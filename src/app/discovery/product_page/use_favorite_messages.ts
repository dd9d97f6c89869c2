import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocListener } from "@/packages/bloc/use_bloc_state";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { FavoriteBloc, UserFollowApproved } from "./favorite_bloc";

/** Says what went wrong with a heart or a follow, and suggests to follow the seller of a favourite. */
export function useFavoriteMessages(sellerId: string | undefined): void {
  const favorites = useBloc(FavoriteBloc);
  useBlocListener(FavoriteBloc, (previous, { error, showFollowTip }) => {
    if (error && error !== previous.error) ZarnelSnackbar.error(t(error.failure.getError));
    if (!showFollowTip || previous.showFollowTip || sellerId === undefined) return;
    ZarnelSnackbar.success(t("follow_seller_tip"), {
      dismissLabel: t("follow"),
      onDismissClick: () => favorites.add(new UserFollowApproved(sellerId)),
    });
  });
}
