import { AuthenticationBloc } from "@/app/session/authentication_bloc";
import { useIfSignedIn } from "@/app/session/use_if_signed_in";
import type { Product } from "@/core/data/models/product";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { ContactPage } from "./contact_page";

/** Undefined where there is nobody to ask but oneself. */
export function useAskSeller(product: Product | undefined): (() => void) | undefined {
  const userId = useBlocState(AuthenticationBloc, ({ user }) => user?.id);
  const ifSignedIn = useIfSignedIn();
  if (!product?.seller || product.seller.id === userId) return undefined;
  return () => ifSignedIn(() => void ContactPage.show(product.id));
}
