import { pushPage } from "@/app/routing/app_router";
import { Provide, provideExisting, useBloc } from "@/packages/bloc/provide";
import { ConfettiWrapper } from "@/packages/zarnel_ui/confetti/confetti_wrapper";
import { LoadingLine } from "@/packages/zarnel_ui/loading_line";
import { ListingFrame } from "../parts/listing_frame";
import { ProductTitlebar } from "../parts/product_titlebar";
import { ProductActions } from "./product_actions";
import { ProductBloc } from "./product_bloc";
import { ReLoadProduct } from "./product_event";
import { ProductLoadedBody } from "./product_loaded_body";
import { ProductPhotos } from "./product_photos";
import { ProductLoaded, type ProductState } from "./product_state";

/** Beside the listing's own page there may be those of other favourites. */
const openPhotos = (page: ProductBloc, index: number) =>
  pushPage(
    () => (
      <Provide all={[provideExisting(ProductBloc, page)]}>
        <ProductPhotos initialIndex={index} />
      </Provide>
    ),
    { fullscreenDialog: true, fillsScreen: true },
  );

export function ProductView({ state }: { state: ProductState }) {
  const page = useBloc(ProductBloc);
  const { product, preview } = state;
  const refresh = () => new Promise<void>((complete) => page.add(new ReLoadProduct(complete)));
  return (
    <ConfettiWrapper>
      {(celebrate) => (
        <ListingFrame
          preview={preview}
          pinned={<ProductTitlebar title={preview?.title ?? ""} />}
          openPhoto={product && ((index) => openPhotos(page, index))}
          actions={product && <ProductActions product={product} />}
          onRefresh={product && refresh}
        >
          {state instanceof ProductLoaded ? (
            <ProductLoadedBody state={state} onCelebrate={celebrate} />
          ) : (
            <LoadingLine />
          )}
        </ListingFrame>
      )}
    </ConfettiWrapper>
  );
}
