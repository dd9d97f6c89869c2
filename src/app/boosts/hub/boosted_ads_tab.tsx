import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { BoostableListing } from "@/app/listings/boostable_listing";
import { PaginatedListings } from "@/app/listings/paginated_listings";
import type { Listing } from "@/core/data/models/listing";
import { locate } from "@/core/locator";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { EmptyState } from "../views/empty_state";
import { BoostAdsSpecialsCubit } from "./boost_ads_specials_cubit";

export function BoostedAdsTab({ onBoostAds }: { onBoostAds: () => void }) {
  const boostedHere = useBlocState(BoostAdsSpecialsCubit, ({ boosted }) => boosted?.id);
  return (
    <ScrollPage>
      <PaginatedListings
        key={boostedHere}
        url={`${locate("environment").apiUrl}/boosts/boosted-items`}
        flavor="boostable"
        renderCard={renderCard}
        empty={
          <EmptyState title={t("boosted_ads_empty_state.no_ads_yet")}>
            <ZText style={styles.centred}>{t("boosted_ads_empty_state.explanation_1")}</ZText>
            <ZText style={styles.centred}>{t("boosted_ads_empty_state.explanation_2")}</ZText>
            <PrimaryButton.filled
              label={t("select_boost_package.boost_ads")}
              onPress={onBoostAds}
            />
          </EmptyState>
        }
      />
    </ScrollPage>
  );
}

const renderCard = (listing: Listing) => <BoostableListing listing={listing} />;

const styles = StyleSheet.create({ centred: { textAlign: "center" } });
