import { AlertMessage, GlobalMessagesBloc } from "@/app/common/global_messages_bloc";
import { t } from "@/app/common/t";
import { push } from "@/app/routing/app_router";
import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import type { Product } from "@/core/data/models/product";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ProductBloc } from "./product_bloc";
import { ReLoadProduct } from "./product_event";

/** Begins the purchase. Undefined where there is nothing to buy or the user is the seller. */
export function useBuyItNow(product: Product | undefined): (() => void) | undefined {
  const page = useBloc(ProductBloc);
  const messages = useBloc(GlobalMessagesBloc);
  const user = useBlocState(AuthenticationBloc, (state) => state.user);
  if (!product?.buyable || (user && user.id === product.seller?.id)) return undefined;
  return async () => {
    if (user?.requiresConfirmation) {
      messages.add(new AlertMessage(t("confirm_to_purchase")));
      return;
    }
    const checkout = user
      ? push("/buy_it_now", { adId: product.id })
      : push("/buy_it_now_unauthenticated", { productId: product.id });
    await checkout.result;
    // The listing may have been sold meanwhile, to this buyer or to another.
    page.add(new ReLoadProduct(() => {}));
  };
}
