import { useEffect, useEffectEvent } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { tellFailure } from "@/app/common/tell_failure";
import { push, pushPage } from "@/app/routing/app_router";
import { useClosePage, useOwnBack } from "@/app/routing/use_page";
import type { Listing } from "@/core/data/models/listing";
import type { PackageTypes } from "@/core/data/models/package_types";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { RetryBlock } from "@/packages/zarnel_ui/feedback/retry_block";
import { ScreenWrapperWithBottomActionButton } from "@/packages/zarnel_ui/screen_wrapper_with_bottom_action_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { CentredSpinner } from "@/packages/zarnel_ui/spinner";
import { zarnelColorsPalette } from "@/packages/zarnel_ui/tokens/colors";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { SelectAdsPage } from "../selection/select_ads_page";
import { AdsToBoostList } from "./ads_to_boost_list";
import { BoostAdsOverviewCubit } from "./boost_ads_overview_cubit";
import { BoostsCostsSummary } from "./boosts_costs_summary";
import { SelectBoostPackage } from "./select_boost_package";

interface BoostAdsOverviewPageProps {
  /** The ids of the listings; without any the seller picks some first. */
  boostable_ads?: readonly string[];
  selected_package: PackageTypes;
}

export function BoostAdsOverviewPage(props: BoostAdsOverviewPageProps) {
  const { boostable_ads: adIds = [], selected_package: packageType } = props;
  const create = provide(
    BoostAdsOverviewCubit,
    () => new BoostAdsOverviewCubit({ adIds, packageType }),
  );
  return (
    <Provide all={[create]}>
      <BoostAdsOverview isPickedHere={adIds.length === 0} />
    </Provide>
  );
}

function BoostAdsOverview({ isPickedHere }: { isPickedHere: boolean }) {
  const cubit = useBloc(BoostAdsOverviewCubit);
  const state = useBlocState(cubit);
  const closePage = useClosePage();

  const pickOrLeave = async () => {
    const picked = await pickAds(cubit.state.ads);
    if (cubit.isClosed) return;
    if (picked?.length) cubit.updateSelectAdsToBoost(picked);
    else closePage();
  };
  const begin = useEffectEvent(() => isPickedHere && void pickOrLeave());
  useEffect(() => void begin(), []);
  useOwnBack(() => (isPickedHere ? void pickOrLeave() : closePage()));

  useBlocListener(cubit, (previous, { ads, error, orderToPay }) => {
    if (ads.length === 0 && previous.ads.length > 0) closePage();
    if (error && !previous.error) tellFailure(error);
    if (orderToPay) push("/boosted_ads_payment", orderToPay);
  });

  const { selectedPackage, calculatedCosts, error, isInitializing, isPriced } = state;
  if (!selectedPackage) {
    return (
      <View style={styles.page}>
        <ZAppBar title={t("overview")} />
        {error ? (
          <RetryBlock message={error.message} onRetry={() => void cubit.calculateCosts()} />
        ) : (
          <CentredSpinner />
        )}
      </View>
    );
  }
  return (
    <ScreenWrapperWithBottomActionButton
      title={t("overview")}
      backgroundColor={zarnelColorsPalette.white}
      label={
        calculatedCosts
          ? t("pay_and_boost", { args: [calculatedCosts.totalCost.amountInEuroFormatted] })
          : t("boost")
      }
      isLoading={isInitializing || state.isOrderCreationInProgress}
      isDisabled={!isPriced}
      onPress={() => void cubit.submitAdsToBoost()}
    >
      <ScrollPage>
        <View style={styles.content}>
          <AdsToBoostList
            onAdd={async () => {
              const picked = await pickAds(cubit.state.ads);
              if (picked && !cubit.isClosed) cubit.updateSelectAdsToBoost(picked);
            }}
          />
          <SelectBoostPackage />
          <BoostsCostsSummary />
        </View>
      </ScrollPage>
    </ScreenWrapperWithBottomActionButton>
  );
}

const pickAds = (selected: readonly Listing[]) =>
  pushPage<readonly Listing[]>(() => <SelectAdsPage selected={selected} />, {
    for: "confirmed",
  }).result;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: zarnelColorsPalette.white },
  content: { gap: 24, padding: 16 },
});
