import { Sample } from "../gallery/sample";
import { FetchingSimilarAdsShimmer } from "./fetching_similar_ads_shimmer";
import { FetchingUserOtherAdsShimmer } from "./fetching_user_other_ads_shimmer";
import { ProductPageShimmer } from "./product_page_shimmer";

export function PlaceholdersGallery() {
  return (
    <>
      <Sample name="ProductPageShimmer">
        <ProductPageShimmer />
      </Sample>
      <Sample name="FetchingUserOtherAdsShimmer">
        <FetchingUserOtherAdsShimmer />
      </Sample>
      <Sample name="FetchingSimilarAdsShimmer">
        <FetchingSimilarAdsShimmer />
      </Sample>
    </>
  );
}
