import { StyleSheet, View } from "react-native";
import { GoodCauseSupporterBagde } from "@/app/account/good_cause/good_cause_supporter_badge_view";
import { CampaignDialogPresenter } from "@/app/campaigns/campaign_dialog_presenter";
import { EscrowLotteryVIPCard } from "@/app/campaigns/escrow_lottery_boxes";
import { DateTimeHelper } from "@/app/common/date_time_helper";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { SellerCard } from "@/app/people/seller_card";
import { SuperSellerUserBanner } from "@/app/people/super_seller_user_banner";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { viewOnDemand } from "@/packages/on_demand/view_on_demand";
import { icons } from "@/packages/zarnel_ui/icons";
import { zarnelColorsPalette as colors, primary } from "@/packages/zarnel_ui/tokens/colors";
import { ZIcon } from "@/packages/zarnel_ui/z_icon";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { ContactCard } from "../contact_seller/contact_card_view";
import { OtherAndSimilarProducts } from "../parts/other_and_similar_products";
import { ProductCategory } from "../parts/product_category";
import { BannerGoogleAd } from "./banner_google_ad";
import { BuyItNowSection } from "./buy_it_now_section";
import { CreateBundleCard } from "./create_bundle_card";
import { FavoriteBloc } from "./favorite_bloc";
import { FollowSeller } from "./follow_seller";
import { ProductBloc } from "./product_bloc";
import { ProductDescription } from "./product_description";
import { FetchOtherAndSimilarAds } from "./product_event";
import { ProductMetadataList } from "./product_metadata_list";
import type { ProductLoaded } from "./product_state";
import { ReportAd } from "./report_ad";
import { SectionDivider } from "./section_divider";
import { useAskingForOtherAds } from "./use_asking_for_other_ads";
import { useCelebration } from "./use_celebration";
import { useFollowTip } from "./use_follow_tip";
import { VacationBanner } from "./vacation_banner";

// The chart is loaded for owners only.
const ImpressionsChart = viewOnDemand(
  () => import("./owner/impressions_chart"),
  "ImpressionsChart",
);
const ProductManagementSection = viewOnDemand(
  () => import("./owner/product_management_section"),
  "ProductManagementSection",
);

interface Props {
  state: ProductLoaded;
  onCelebrate: () => void;
}

/** Shows all that the page tells below the photos and the title. */
export function ProductLoadedBody({ state, onCelebrate }: Props) {
  const page = useBloc(ProductBloc);
  const { product, isEditable } = state;
  const { category, publishedAt, statusDetails, seller } = product;
  useCelebration(product, onCelebrate);
  useFollowTip(seller?.id);
  useAskingForOtherAds();
  return (
    <>
      <View style={styles.body}>
        {category?.path && <ProductCategory category={category} />}
        <View style={styles.row}>
          {publishedAt && <ZText>{DateTimeHelper.adTimeAgo(publishedAt)}</ZText>}
          <FavoritesCount />
        </View>
        {isEditable && statusDetails?.status !== "frozen" && (
          <ProductManagementSection state={state} />
        )}
        {isEditable && state.adImpressions && (
          <ImpressionsChart impressions={state.adImpressions} product={product} />
        )}
        {seller?.isGoodCauseSupporter && <GoodCauseSupporterBagde onTap={openGoodCause} />}
        {product.hasMetadata && (
          <>
            <SectionDivider />
            <ProductMetadataList metadata={product.metadata} />
          </>
        )}
        <SectionDivider />
        <ProductDescription product={product} />
        <SectionDivider />
        {product.buyable && <BuyItNowSection product={product} />}
        {product.buyable && <EscrowLotteryVIPCard />}
        {seller && (
          <SellerCard
            seller={seller}
            place={product.place}
            action={!isEditable && <FollowSeller sellerId={seller.id} />}
          />
        )}
        {seller?.vacationMode?.expiresAt && (
          <VacationBanner until={seller.vacationMode.expiresAt} />
        )}
        {seller?.superSeller && <SuperSellerUserBanner />}
        <ContactCard product={product} />
        {seller && state.hasMoreThanOneProds && <CreateBundleCard seller={seller} />}
        <ReportAd productId={product.id} />
      </View>
      <CampaignDialogPresenter />
      <BannerGoogleAd product={product} />
      <OtherAndSimilarProducts
        seller={seller}
        ads={state}
        onRetry={() => page.add(new FetchOtherAndSimilarAds(product.id))}
      />
    </>
  );
}

/** How many people like the listing. */
function FavoritesCount() {
  const count = useBlocState(FavoriteBloc, (state) => state.favoritesCount);
  return (
    <View style={styles.favorites}>
      <ZText>{count}</ZText>
      <ZIcon icon={icons.heartFilled} label={t("favorites")} size={14} color={primary.main} />
    </View>
  );
}

const openGoodCause = () => openArticle(Links.goodCauseSupporterBadge);

const styles = StyleSheet.create({
  body: { gap: 12, paddingHorizontal: 16, paddingBottom: 24, backgroundColor: colors.white },
  row: { flexDirection: "row", alignItems: "center" },
  favorites: { flexDirection: "row", alignItems: "center", gap: 9, marginLeft: "auto" },
});
