import { AlertMessage, GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Product } from "@/core/data/models/product";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";

/** Begins the purchase; none where there is nothing to buy or the user is the seller. */
export function useBuyItNow(product: Product | undefined): (() => void) | undefined {
  const messages = useBloc(GlobalMessagesBloc);
  const user = useBlocState(AuthenticationBloc, (state) => state.user);
  if (!product?.buyable || (user && user.id === product.seller?.id)) return undefined;
  return () => {
    if (!user) push("/buy_it_now_unauthenticated", { productId: product.id });
    else if (user.requiresConfirmation) messages.add(new AlertMessage(t("confirm_to_purchase")));
    else push("/buy_it_now", { adId: product.id });
  };
}
