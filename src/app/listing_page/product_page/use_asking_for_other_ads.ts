import { useEffect } from "react";
import { useBloc } from "@/packages/bloc/provide";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { useScroll } from "@/packages/zarnel_ui/scrolling/scroll";
import { ProductBloc } from "./product_bloc";
import { FetchOtherAndSimilarAds } from "./product_event";
import { ProductLoaded } from "./product_state";

/** After so long without moving, the page is being scrolled anew. */
const restMs = 300;

/**
 * Asks for the seller's other listings and the similar ones once half of the photos is scrolled
 * away, so that a look at the top of the page causes no requests. After a failure it takes another
 * scroll.
 */
export function useAskingForOtherAds(): void {
  const page = useBloc(ProductBloc);
  const scroll = useScroll();
  const { width } = useScreenSize();
  useEffect(() => {
    let { offset } = scroll;
    let movedAt = 0;
    let hasAsked = false;
    return scroll.subscribe(() => {
      if (scroll.offset === offset) return;
      if (performance.now() - movedAt > restMs) hasAsked = false;
      offset = scroll.offset;
      movedAt = performance.now();
      const { state } = page;
      if (hasAsked || offset < width / 2 || !(state instanceof ProductLoaded)) return;
      if (!state.shouldFetchOtherAndSimilarAds) return;
      hasAsked = true;
      page.add(new FetchOtherAndSimilarAds(state.product.id));
    });
  }, [scroll, width, page]);
}
