/*
 * Lays out what stands below the photos of a sold listing: category, title, seller and the other
 * listings. The presence of ads decides between two forms. Without it a shimmer and a loading line
 * hold the place; with it come the seller's card and the lists, to which onRetry is passed on.
 */
import { StyleSheet, View } from "react-native";
import { SellerCard } from "@/app/people/seller_card";
import { SuperSellerUserBanner } from "@/app/people/super_seller_user_banner";
import type { SoldProduct } from "@/core/data/models/sold_product";
import { LoadingLine } from "@/packages/zarnel_ui/loading_line";
import { TextShimmer } from "@/packages/zarnel_ui/placeholders/text_shimmer";
import { textTheme } from "@/packages/zarnel_ui/tokens/text_theme";
import type { OtherAds } from "../parts/other_ads";
import { OtherAndSimilarProducts } from "../parts/other_and_similar_products";
import { ProductCategory } from "../parts/product_category";
import { ProductTitlebar } from "../parts/product_titlebar";
import { SoldThroughZarnelWidget } from "./sold_through_zarnel_widget";

interface Props {
  soldProduct: SoldProduct;
  /** Undefined until the sold listing itself is loaded. */
  ads?: OtherAds;
  /**
   * Goes to the lists alone, so it is about the other listings and not about the sold one.
   */
  onRetry: () => void;
}

export function SoldProductDetails({ soldProduct, ads, onRetry }: Props) {
  const { title, category, seller, place } = soldProduct;
  // Category and seller are optional, and each part that needs one is left out without it. The
  // banner appears only for a seller marked as superSeller. The shimmer is as high as one
  // titleMedium line, so the title below it has a similar place from the start.
  return (
    <>
      {!ads && (
        <View style={styles.category}>
          <TextShimmer height={textTheme.titleMedium.lineHeight} width="60%" />
        </View>
      )}
      {category?.path && (
        <View style={styles.category}>
          <ProductCategory category={category} />
        </View>
      )}
      <ProductTitlebar title={title} />
      {ads ? (
        <>
          <View style={styles.body}>
            <SoldThroughZarnelWidget />
            {seller && <SellerCard seller={seller} place={place} />}
            {seller?.superSeller && <SuperSellerUserBanner />}
          </View>
          <OtherAndSimilarProducts seller={seller} ads={ads} onRetry={onRetry} />
        </>
      ) : (
        <LoadingLine />
      )}
    </>
  );
}

/**
 * The lists stand outside the body, so its side padding of 16 doesn't narrow them.
 */
const styles = StyleSheet.create({
  category: { paddingTop: 16, paddingHorizontal: 16 },
  body: { gap: 15, paddingHorizontal: 16, paddingBottom: 24 },
});
