/*
 * Decides whether a listing can be bought by this user, and what a tap does: signed-out users go
 * to their own page, unconfirmed ones get an alert, others reach the purchase.
 */
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Product } from "@/core/data/models/product";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";

/** Begins the purchase; none where there is nothing to buy or the user is the seller. */
export function useBuyItNow(product: Product | undefined): (() => void) | undefined {
  const user = useBlocState(AuthenticationBloc, (state) => state.user);
  // A signed-out user passes this check, so the button still shows.
  if (!product?.buyable || (user && user.id === product.seller?.id)) return undefined;
  return () => {
    if (!user) push("/buy_it_now_unauthenticated", { productId: product.id });
    else if (user.requiresConfirmation) ZarnelSnackbar.alert(t("confirm_to_purchase"));
    else push("/buy_it_now", { adId: product.id });
  };
}
