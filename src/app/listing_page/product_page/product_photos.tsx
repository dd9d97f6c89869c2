import { FullscreenSlideShow } from "@/app/pictures/fullscreen_slide_show";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { useAskSeller } from "../contact_seller/use_ask_seller";
import { ProductBloc } from "./product_bloc";
import { useBuyItNow } from "./use_buy_it_now";

/** The photos offer what can be done with the listing by now. */
export function ProductPhotos({ initialIndex }: { initialIndex: number }) {
  const { product, preview } = useBlocState(ProductBloc);
  const buy = useBuyItNow(product);
  const ask = useAskSeller(product);
  return (
    <FullscreenSlideShow
      title={preview?.title}
      urls={(preview?.images ?? []).map(({ xl }) => xl)}
      initialIndex={initialIndex}
      hasCounter
      onBuy={buy}
      onContact={ask}
    />
  );
}
