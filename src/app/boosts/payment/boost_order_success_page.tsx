import { StyleSheet, View } from "react-native";
import { Links, openArticle } from "@/app/common/help_articles";
import { t } from "@/app/common/t";
import { ProductNavigationData } from "@/app/listings/product_navigation_data";
import { pushAboveHome } from "@/app/routing/app_router";
import { StaysOpen } from "@/app/routing/stays_open";
import type { Listing } from "@/core/data/models/listing";
import { lookupPlural } from "@/packages/localization/localization";
import { LinkTextSpan } from "@/packages/zarnel_ui/buttons/text_links";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZPicture } from "@/packages/zarnel_ui/z_picture";
import { ZText } from "@/packages/zarnel_ui/z_text";

interface BoostOrderSuccessPageProps {
  listings: readonly Listing[];
  /** Otherwise only the button leads on: what lies below is about an order that is paid. */
  canPop?: boolean;
}

export function BoostOrderSuccessPage({ listings, canPop = false }: BoostOrderSuccessPageProps) {
  const [first] = listings;
  const goOn = () => {
    if (first && listings.length === 1) {
      pushAboveHome("/product", ProductNavigationData.fromBoosted(first));
    } else pushAboveHome("/boosted_ads", { initialTabIndex: 2 });
  };
  return (
    <ScreenWrapperWithBottomActionButton
      backgroundColor={zarnelColorsPalette.white}
      label={t(listings.length < 2 ? "go_to_my_ad" : "go_to_my_ads")}
      onPress={goOn}
    >
      {!canPop && <StaysOpen />}
      <ScrollPage>
        <View style={styles.content}>
          <ZPicture path="assets/images/boosted_ads/woman_wink.svg" width={180} />
          <View style={styles.texts}>
            <ZText role="heading" aria-level={2} type="titleLarge" style={styles.centred}>
              {lookupPlural("perform_boost_payment_success.part_1", listings.length)}
            </ZText>
            <ZText role="alert" style={styles.centred}>
              {lookupPlural("perform_boost_payment_success.part_2", listings.length)}
            </ZText>
          </View>
          <ZText style={styles.centred}>
            {t("perform_boost_payment_success.part_3")}{" "}
            <LinkTextSpan text={t("perform_boost_payment_success.link")} onTap={openHelp} />.
          </ZText>
        </View>
      </ScrollPage>
    </ScreenWrapperWithBottomActionButton>
  );
}

const openHelp = () => openArticle(Links.boostAds);

const styles = StyleSheet.create({
  content: { alignItems: "center", gap: 32, paddingHorizontal: 16, paddingVertical: 32 },
  texts: { gap: 8 },
  centred: { textAlign: "center" },
});
