/*
 * Lays out the listing page from the state of ProductBloc. The title comes from the preview, so it
 * can show before the listing is loaded, while the action buttons and the refresh wait for the
 * product. The body is the loaded listing or a loading line, and the confetti wrapper hands it the
 * function that starts the celebration.
 */
import { ConfettiWrapper } from "@/app/common/confetti/confetti_wrapper";
import { useBloc } from "@/packages/bloc/provide";
import { LoadingLine } from "@/packages/zarnel_ui/loading_line";
import { ListingFrame } from "./listing_frame";
import { ProductActions } from "./product_actions";
import { ProductBloc } from "./product_bloc";
import { LoadProduct, ReLoadProduct } from "./product_event";
import { ProductLoadedBody } from "./product_loaded_body";
import { ProductLoaded, type ProductState, UnavailableProduct } from "./product_state";
import { ProductTitlebar } from "./product_titlebar";
import { ProductUnavailable } from "./product_unavailable";
import { useOpenPhoto } from "./use_open_photo";

export function ProductView({ state }: { state: ProductState }) {
  const page = useBloc(ProductBloc);
  const { product, preview } = state;
  const openPhoto = useOpenPhoto(product);
  // The promise resolves when the bloc calls complete, which it does after a failed reload too, so
  // the refresh indicator isn't left waiting.
  const refresh = () => new Promise<void>((complete) => page.add(new ReLoadProduct(complete)));
  const { id, placeholderImageUrl } = page.opened;
  const retry = () => page.add(new LoadProduct(id, placeholderImageUrl));
  return (
    <ConfettiWrapper>
      {(celebrate) => (
        <ListingFrame
          preview={preview}
          pinned={<ProductTitlebar title={preview?.title ?? ""} />}
          openPhoto={openPhoto}
          actions={product && <ProductActions product={product} />}
          onRefresh={product && refresh}
          failure={
            state instanceof UnavailableProduct && (
              <ProductUnavailable exception={state.exception} onRetry={retry} />
            )
          }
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
