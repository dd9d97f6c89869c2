import { StyleSheet, View } from "react-native";
import { RoomForMenu } from "@/app/menu/navigation_menu/room_for_menu";
import { AppRouter } from "@/app/routing/app_router";
import type { User } from "@/core/data/models/user";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { FetchingSimilarAdsShimmer } from "@/packages/zarnel_ui/placeholders/fetching_similar_ads_shimmer";
import { FetchingUserOtherAdsShimmer } from "@/packages/zarnel_ui/placeholders/fetching_user_other_ads_shimmer";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import type { OtherAds } from "./other_ads";
import { ProductSellerOtherProducts } from "./seller_other_products";
import { ProductSimilarProducts, ProductSimilarProductsHeader } from "./similar_products";

interface Props {
  seller?: User;
  ads: OtherAds;
  onRetry: () => void;
}

/** Leads on to other listings. */
export function OtherAndSimilarProducts({ seller, ads, onRetry }: Props) {
  const { sellerOtherProducts, similarProducts } = ads;
  const hasNoSimilar = similarProducts && !ads.hasSimilarProducts;
  return (
    <View style={[styles.area, hasNoSimilar && !ads.hasSellerOtherProducts && styles.empty]}>
      {seller && sellerOtherProducts && ads.hasSellerOtherProducts ? (
        <ProductSellerOtherProducts
          ads={sellerOtherProducts}
          seller={seller}
          onTap={() => AppRouter.goToSearchPageWithSeller(seller)}
        />
      ) : (
        ads.isFetchingOtherAds && !sellerOtherProducts && <FetchingUserOtherAdsShimmer />
      )}
      {!hasNoSimilar && <ProductSimilarProductsHeader />}
      {hasNoSimilar ? null : similarProducts ? (
        <ProductSimilarProducts ads={similarProducts} />
      ) : ads.hasFetchFailed ? (
        <RetryBlock message="something_went_wrong" onRetry={onRetry} />
      ) : (
        <FetchingSimilarAdsShimmer isStill={!ads.isFetchingOtherAds} />
      )}
      <RoomForMenu hasConversations />
    </View>
  );
}

const styles = StyleSheet.create({
  area: { gap: 12, paddingTop: 16, backgroundColor: colors.background },
  empty: { backgroundColor: colors.white },
});
