/*
 * Shows the seller's other listings and, below them, similar ones, each with its own placeholder
 * while it is awaited. The two lists reach the state one after the other, so the first can stand
 * there while the second still loads or has failed. A retry asks ProductBloc for both again.
 */
import { StyleSheet, View } from "react-native";
import { AppRouter } from "@/app/routing/app_router";
import { useBloc } from "@/packages/bloc/provide";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { FetchingSimilarAdsShimmer } from "@/packages/zarnel_ui/placeholders/fetching_similar_ads_shimmer";
import { FetchingUserOtherAdsShimmer } from "@/packages/zarnel_ui/placeholders/fetching_user_other_ads_shimmer";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ProductBloc } from "./product_bloc";
import { FetchOtherAndSimilarAds } from "./product_event";
import type { ProductLoaded } from "./product_state";
import { ProductSellerOtherProducts } from "./seller_other_products";
import { ProductSimilarProducts, ProductSimilarProductsHeader } from "./similar_products";

/** Where to go on from a listing. */
export function OtherAndSimilarProducts({ state }: { state: ProductLoaded }) {
  const page = useBloc(ProductBloc);
  const { product, sellerOtherProducts, similarProducts, isFetchingOtherAds } = state;
  const { id, seller } = product;
  // Stays undefined until similarProducts has arrived, so the header and the shimmer show
  // meanwhile. Once the answer is there with nothing to show, the whole section goes, header
  // included. The checks below run in order: a list that has arrived wins over a failure, and a
  // failure over the shimmer. A retry resets hasFetchFailed, which brings the shimmer back.
  const hasNoSimilar = similarProducts && !state.hasSimilarProducts;
  return (
    <View style={[styles.area, hasNoSimilar && !state.hasSellerOtherProducts && styles.empty]}>
      {seller && sellerOtherProducts && state.hasSellerOtherProducts ? (
        <ProductSellerOtherProducts
          ads={sellerOtherProducts}
          seller={seller}
          onTap={() => AppRouter.goToSearchPageWithSeller(seller)}
        />
      ) : (
        isFetchingOtherAds && !sellerOtherProducts && <FetchingUserOtherAdsShimmer />
      )}
      {!hasNoSimilar && <ProductSimilarProductsHeader />}
      {hasNoSimilar ? null : similarProducts ? (
        <ProductSimilarProducts ads={similarProducts} />
      ) : state.hasFetchFailed ? (
        <RetryBlock
          message="something_went_wrong"
          onRetry={() => page.add(new FetchOtherAndSimilarAds(id))}
        />
      ) : (
        <FetchingSimilarAdsShimmer />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  area: { gap: 12, paddingTop: 16, paddingBottom: 90, backgroundColor: colors.background },
  empty: { backgroundColor: colors.white },
});
