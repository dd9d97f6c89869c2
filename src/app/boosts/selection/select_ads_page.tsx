/*
 * Lets the user pick the ads to boost. A selection cubit made for this page holds the picks; the
 * cards toggle them, and the bar at the bottom draws them and closes the page with them. Cards and
 * bar know nothing of each other and meet only in that cubit.
 */
import { useCallback } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { BoostSelectableListing } from "@/app/listings/boostable_listing";
import { useClosePage } from "@/app/routing/use_page";
import type { Listing } from "@/core/data/models/listing";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { useBlocState } from "@/packages/bloc/use_bloc_state";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { AboveSnackbar } from "@/packages/zarnel_ui/overlays/above_snackbar";
import { zarnelColorsPalette as colors } from "@/packages/zarnel_ui/tokens/colors";
import { mainTheme } from "@/packages/zarnel_ui/tokens/theme";
import { ZAppBar } from "@/packages/zarnel_ui/z_app_bar";
import { Hint } from "../views/hint";
import { AdsListOverview } from "./ads_list_overview";
import { BoostAdsSelectionCubit, isAdSelected } from "./boost_ads_selection_cubit";
import { BoostableAds } from "./boostable_ads";

/** Closes with the listings that were picked. */
export function SelectAdsPage({ selected }: { selected: readonly Listing[] }) {
  // The selection starts from what was picked earlier. Each toggle emits a new array, so the
  // caller's list stays as it was, and changes reach the caller only through the result of the
  // page.
  const create = provide(BoostAdsSelectionCubit, () => new BoostAdsSelectionCubit(selected));
  return (
    <Provide all={[create]}>
      <SelectAds />
    </Provide>
  );
}

/**
 * The callback has no dependencies and keeps its identity, so the grid isn't handed a new
 * renderCard on each render. SelectableAd finds the cubit by itself, which is what makes this
 * possible.
 */
function SelectAds() {
  return (
    <View style={styles.page}>
      <ZAppBar title={t("boost_ads.select_ads")} />
      <BoostableAds
        flavor="boostSelectable"
        renderCard={useCallback((listing: Listing) => <SelectableAd listing={listing} />, [])}
      />
      <AboveSnackbar>
        <SelectedAdsOverview />
      </AboveSnackbar>
    </View>
  );
}

function SelectableAd({ listing }: { listing: Listing }) {
  const cubit = useBloc(BoostAdsSelectionCubit);
  // The selector boils the list down to one boolean for this card. Picking another ad changes the
  // list but not this value.
  const isSelected = useBlocState(cubit, (selected) => isAdSelected(selected, listing));
  const toggle = useCallback((tapped: Listing) => cubit.selectAd(tapped), [cubit]);
  return <BoostSelectableListing listing={listing} isSelected={isSelected} onToggle={toggle} />;
}

/**
 * Both hooks have to run before the early return, as React needs the same hooks on every render.
 */
function SelectedAdsOverview() {
  const selected = useBlocState(BoostAdsSelectionCubit);
  const closePage = useClosePage();
  // With nothing picked there is a hint in place of the button, so the button never closes the
  // page with an empty list.
  if (selected.length === 0)
    return <Hint text={t("boost_ads.boost_more_ads")} style={styles.hint} />;
  return (
    <View style={styles.selected}>
      <AdsListOverview listings={selected} />
      <PrimaryButton.filled
        isFullWidth
        label={t("boost_ads.boost_cta")}
        onPress={() => closePage(selected)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: mainTheme.scaffoldBackgroundColor },
  hint: { marginHorizontal: 16, marginVertical: 12 },
  selected: {
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: colors.white,
    boxShadow: "0 -4px 4px rgba(158, 158, 158, 0.1)",
  },
});
