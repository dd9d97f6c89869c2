import { ProductNavigationData } from "@/app/common/product_navigation_data";
import { replace } from "@/app/routing/app_router";
import { RestorableSellFlowBloc, TerminateSellFlow } from "@/app/selling/restorable_sell_flow_bloc";
import type { SellProduct } from "@/core/data/models/sell_product";
import { useBloc } from "@/packages/bloc/provide";

type Details = Parameters<typeof ProductNavigationData.fromSellProduct>[1];

/** Ends the selling: the listing's own page takes its place. */
export function useOpenProduct(): (product: SellProduct, details?: Details) => void {
  const flow = useBloc(RestorableSellFlowBloc);
  return (product, details) => {
    flow.add(new TerminateSellFlow());
    replace("/product", ProductNavigationData.fromSellProduct(product, details));
  };
}
