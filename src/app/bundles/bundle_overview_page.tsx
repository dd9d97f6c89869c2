import { useIsFocused } from "@react-navigation/native";
import { useEffect, useEffectEvent, useState } from "react";
import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { PlaceABidModalBottomSheet } from "@/app/listing_page/contact_seller/place_a_bid_modal";
import { ProductNavigationData } from "@/app/listings/product_navigation_data";
import { push } from "@/app/routing/app_router";
import { useClosePage } from "@/app/routing/use_page";
import type { BundleListing } from "@/core/data/models/bundle";
import { useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { BundleList } from "./bundle_list";
import { BundleManagerCubit } from "./bundle_manager_cubit";

export function BundleOverviewPage({ sellerId }: { sellerId: string }) {
  const listings = useBlocState(BundleManagerCubit, (state) => state.listingsOf(sellerId));
  const [wasFilled] = useState(listings.length > 0);
  useClosedWhen(wasFilled && listings.length === 0);
  const [first] = listings;
  return first ? (
    <BundleOverview sellerId={sellerId} listings={listings} first={first} />
  ) : (
    <BundlesListEmpty />
  );
}

/** The last listing may be taken out on a page above this one, which stays. */
function useClosedWhen(isDone: boolean) {
  const close = useEffectEvent(useClosePage());
  const isInFront = useIsFocused();
  useEffect(() => {
    if (isDone && isInFront) close();
  }, [isDone, isInFront]);
}

interface BundleOverviewProps {
  sellerId: string;
  listings: readonly BundleListing[];
  first: BundleListing;
}

function BundleOverview({ sellerId, listings, first }: BundleOverviewProps) {
  const bundles = useBloc(BundleManagerCubit);
  const close = useClosePage();
  const makeOffer = async () => {
    const isMade = await PlaceABidModalBottomSheet.show({
      imageUrl: first.image,
      itemIds: listings.map(({ id }) => id),
      productTitle: first.title,
    });
    if (!isMade) return;
    close(); // Back leads from the conversation to where the bundle was gathered.
    bundles.removeBundle(sellerId);
  };
  return (
    <ScreenWrapperWithBottomActionButton
      title={t("n_items_bundle", { args: [listings.length] })}
      actions={
        <IconButton
          icon={icons.makeOffer}
          label={t("make_an_offer")}
          color={colors.white}
          onPress={makeOffer}
        />
      }
      backgroundColor={colors.white}
      label={t("vip_create_bundle.cta")}
      onPress={makeOffer}
    >
      <ScrollPage>
        <BundleList
          listings={listings}
          onOpen={(listing) => push("/product", ProductNavigationData.fromBundleListing(listing))}
          onRemove={(listing) => bundles.removeFromBundle(listing, sellerId)}
        />
      </ScrollPage>
    </ScreenWrapperWithBottomActionButton>
  );
}

function BundlesListEmpty() {
  const close = useClosePage();
  return (
    <ScreenWrapperWithBottomActionButton
      title={t("bundle_empty_list.title")}
      backgroundColor={colors.white}
      label={t("bundle_empty_list.cta")}
      onPress={() => close()}
    >
      <ZText style={styles.empty}>{t("bundle_empty_list.body")}</ZText>
    </ScreenWrapperWithBottomActionButton>
  );
}

const styles = StyleSheet.create({
  empty: { marginVertical: "auto", padding: 32, textAlign: "center" },
});
