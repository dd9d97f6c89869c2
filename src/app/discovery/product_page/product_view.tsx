import { useState } from "react";
import { ConfettiWrapper } from "@/app/common/confetti/confetti_wrapper";
import { ProductNavigationData } from "@/app/common/product_navigation_data";
import { useBloc } from "@/packages/bloc/provide";
import { LoadingLine } from "@/packages/zarnel_ui/loading_line";
import type { Scroll } from "@/packages/zarnel_ui/scrolling/scroll";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { ProductAppbar } from "./product_appbar";
import { ProductBloc } from "./product_bloc";
import { ReLoadProduct } from "./product_event";
import { ProductGallery } from "./product_gallery";
import { ProductLoadedBody } from "./product_loaded_body";
import { ProductLoaded, ProductLoading } from "./product_state";
import { ProductTitlebar } from "./product_titlebar";

/** Before and after loading these are the same views, so what is on screen already stays as it is. */
export function ProductView({ state }: { state: ProductLoaded | ProductLoading }) {
  const page = useBloc(ProductBloc);
  const [scroll, setScroll] = useState<Scroll | null>(null);
  const loaded = state instanceof ProductLoaded ? state : undefined;
  const shown =
    state instanceof ProductLoading
      ? state.preview
      : ProductNavigationData.fromProduct(state.product);
  const refresh = () => new Promise<void>((complete) => page.add(new ReLoadProduct(complete)));
  return (
    <ConfettiWrapper>
      {(celebrate) => (
        <>
          <ScrollPage ref={setScroll} onRefresh={refresh}>
            <ProductGallery
              images={shown.images ?? []}
              placeholderImageUrl={loaded?.placeholderImageUrl ?? shown.placeholderImageUrl}
              product={loaded?.product}
            />
            <ProductTitlebar title={shown.title ?? ""} />
            {loaded ? (
              <ProductLoadedBody state={loaded} onCelebrate={celebrate} />
            ) : (
              <LoadingLine />
            )}
          </ScrollPage>
          {scroll && <ProductAppbar scroll={scroll} shown={shown} product={loaded?.product} />}
        </>
      )}
    </ConfettiWrapper>
  );
}
