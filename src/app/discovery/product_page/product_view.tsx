import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { ConfettiWrapper } from "@/app/common/confetti/confetti_wrapper";
import type { ProductNavigationData } from "@/app/common/product_navigation_data";
import { useBloc } from "@/packages/bloc/provide";
import { LoadingLine } from "@/packages/zarnel_ui/loading_line";
import type { Scroll } from "@/packages/zarnel_ui/scrolling/scroll";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { ProductAppbar } from "./product_appbar";
import { ProductBloc } from "./product_bloc";
import { ReLoadProduct } from "./product_event";
import { ProductGallery } from "./product_gallery";
import { ProductLoadedBody } from "./product_loaded_body";
import { ProductLoaded, type ProductState, UnavailableProduct } from "./product_state";
import { ProductTitlebar } from "./product_titlebar";
import { ProductUnavailable } from "./product_unavailable";
import { useOpenPhoto } from "./use_open_photo";

interface Props {
  state: ProductState;
  preview: ProductNavigationData;
}

/** Before and after loading these are the same views, so what is on screen already stays as it is. */
export function ProductView({ state, preview }: Props) {
  const page = useBloc(ProductBloc);
  const [scroll, setScroll] = useState<Scroll | null>(null);
  const [photo, setPhoto] = useState(0);
  const { product } = state;
  const openPhoto = useOpenPhoto(product);
  const { images = [], title = "", placeholderImageUrl } = preview;
  const refresh = () => new Promise<void>((complete) => page.add(new ReLoadProduct(complete)));
  return (
    <ConfettiWrapper>
      {(celebrate) => (
        <>
          {scroll && (
            <ProductAppbar
              scroll={scroll}
              preview={preview}
              photo={images[photo] ?? images[0]}
              onPhotoTap={openPhoto && (() => openPhoto(photo))}
              product={product}
            />
          )}
          <ScrollPage ref={setScroll} onRefresh={product && refresh}>
            <ProductGallery
              images={images}
              placeholderImageUrl={placeholderImageUrl}
              product={product}
              onPhoto={setPhoto}
              openPhoto={openPhoto}
            />
            <ProductTitlebar title={title} />
            {state instanceof ProductLoaded ? (
              <ProductLoadedBody state={state} onCelebrate={celebrate} />
            ) : state instanceof UnavailableProduct ? (
              <View style={styles.failure}>
                <ProductUnavailable state={state} />
              </View>
            ) : (
              <LoadingLine />
            )}
          </ScrollPage>
        </>
      )}
    </ConfettiWrapper>
  );
}

const styles = StyleSheet.create({ failure: { paddingVertical: 24 } });
