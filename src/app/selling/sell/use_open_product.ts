import { ProductNavigationData } from "@/app/listings/product_navigation_data";
import { useReplacePage } from "@/app/routing/use_page";
import type { SellProduct } from "@/core/data/models/sell_product";
import { useBloc } from "@/packages/bloc/provide";
import { RestorableSellFlowBloc, TerminateSellFlow } from "../restorable_sell_flow_bloc";

type Details = Parameters<typeof ProductNavigationData.fromSellProduct>[1];

/** Ends the selling: the listing's own page takes its place. */
export function useOpenProduct(): (product: SellProduct, details?: Details) => void {
  const flow = useBloc(RestorableSellFlowBloc);
  const replace = useReplacePage();
  return (product, details) => {
    flow.add(new TerminateSellFlow());
    replace("/product", ProductNavigationData.fromSellProduct(product, details));
  };
}
