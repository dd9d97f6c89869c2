import { ProductNavigationData } from "@/app/listings/product_navigation_data";
import { useReplacePage } from "@/app/routing/use_page";
import type { SellProduct } from "@/core/data/models/sell_product";
import { useBloc } from "@/packages/bloc/provide";
import { SellStepperBloc } from "./sell_stepper_bloc";
import { DiscardDraft } from "./sell_stepper_event";

type Details = Parameters<typeof ProductNavigationData.fromSellProduct>[1];

/** Ends the selling: the listing's own page takes its place. */
export function useOpenProduct(): (product: SellProduct, details?: Details) => void {
  const selling = useBloc(SellStepperBloc);
  const replace = useReplacePage();
  return (product, details) => {
    selling.add(new DiscardDraft());
    replace("/product", ProductNavigationData.fromSellProduct(product, details));
  };
}
