/*
 * Puts the page of a sold listing together. SoldProductPage creates the cubit and provides it;
 * Content below it draws the current state and reacts to failures. The photos, the pinned banner
 * and the details share one ListingFrame, and the loaded state doubles as the ads given to the
 * details.
 */
import { StatusBar, StyleSheet, View } from "react-native";
import { tellFailure } from "@/app/common/tell_failure";
import { FloatingNavigationMenu } from "@/app/menu/navigation_menu/floating_navigation_menu";
import { FullscreenSlideShow } from "@/app/pictures/fullscreen_slide_show";
import { pushPage } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import type { Listing } from "@/core/data/models/listing";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ListingFrame } from "../parts/listing_frame";
import { SoldProductCubit } from "./sold_product_cubit";
import { SoldProductDetails } from "./sold_product_details";
import { SoldProductMissedItBannerWidget } from "./sold_product_missed_it_banner_widget";
import { SoldProductLoaded, UnavailableProduct } from "./sold_product_state";

export function SoldProductPage({ listing }: { listing: Listing }) {
  return (
    <Provide all={[provide(SoldProductCubit, () => new SoldProductCubit(listing))]}>
      <StatusBar barStyle="dark-content" />
      <View style={styles.page}>
        <FloatingNavigationMenu />
        <Content />
      </View>
    </Provide>
  );
}

/**
 * A component of its own, because useBloc has to be called below the Provide that holds the cubit.
 */
function Content() {
  const page = useBloc(SoldProductCubit);
  const state = useBlocState(SoldProductCubit);
  const close = useClosePage();
  // Every failure is told, but only one that left nothing to show closes the page. After a failed
  // refresh the user stays where they were.
  useBlocListener(SoldProductCubit, (_, next) => {
    const { exception } = next;
    if (!exception) return;
    tellFailure(exception);
    if (next instanceof UnavailableProduct) close();
  });

  const { soldProduct } = state;
  const { images, title } = soldProduct;
  const loaded = state instanceof SoldProductLoaded ? state : undefined;
  // True until the similar listings have arrived, so the banner's second line vanishes only once
  // an empty list is there: undefined gives true, 0 listings false, 3 listings true.
  const hasSimilar = !loaded?.similarProducts || loaded.hasSimilarProducts;
  // The index refers to the same images that are turned into urls here, so both must keep the same
  // order.
  const openPhotos = (index: number) =>
    pushPage(
      () => (
        <FullscreenSlideShow
          title={title}
          urls={images.map(({ xl }) => xl)}
          initialIndex={index}
          hasCounter
        />
      ),
      { fullscreenDialog: true, fillsScreen: true },
    );
  // Until the listing is loaded, photos can't be opened and the page can't be refreshed. The
  // card's data serves as preview meanwhile, unless its title is empty; then there is no preview
  // at all.
  return (
    <ListingFrame
      preview={loaded || title !== "" ? soldProduct : undefined}
      pinned={<SoldProductMissedItBannerWidget hasSimilar={hasSimilar} />}
      openPhoto={loaded && openPhotos}
      onRefresh={loaded && page.loadSoldProduct}
    >
      <SoldProductDetails
        soldProduct={soldProduct}
        ads={loaded}
        onRetry={() => void page.loadOtherAds()}
      />
    </ListingFrame>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
