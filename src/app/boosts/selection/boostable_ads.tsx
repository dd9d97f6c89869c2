/*
 * Loads the user's ads for boosting page by page and shows them in a grid. The caller decides on
 * the cards, while the address and the empty state are set here. The bloc is provided around the
 * grid, so that the empty state can reach it and ask for the list again.
 */
import type { ComponentProps } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { PaginatedListingsBuilder } from "@/app/listings/paginated_listings";
import { PaginatedListingsBloc, ReFetch } from "@/app/listings/paginated_listings_bloc";
import { push } from "@/app/routing/app_router";
import { locate } from "@/core/locator";
import { Provide, provide, useBloc } from "@/packages/bloc/provide";
import { PrimaryButton } from "@/packages/zarnel_ui/buttons/primary_button";
import { ScrollPage } from "@/packages/zarnel_ui/scrolling/scroll_page";
import { ZText } from "@/packages/zarnel_ui/z_text";
import { EmptyState } from "../views/empty_state";

/**
 * The empty state is left out of the props because this component supplies its own.
 */
type BoostableAdsProps = Pick<
  ComponentProps<typeof PaginatedListingsBuilder>,
  "flavor" | "renderCard"
>;

export function BoostableAds(grid: BoostableAdsProps) {
  const url = `${locate("environment").apiUrl}/boosts/orders/_items`;
  const create = provide(
    PaginatedListingsBloc,
    () => new PaginatedListingsBloc(undefined, { url }),
  );
  return (
    <Provide all={[create]}>
      <View style={styles.page}>
        <ScrollPage>
          <PaginatedListingsBuilder {...grid} empty={<SelectAdsEmptyState />} />
        </ScrollPage>
      </View>
    </Provide>
  );
}

function SelectAdsEmptyState() {
  const bloc = useBloc(PaginatedListingsBloc);
  // Waits until the sell page is done and then fetches again, since an ad may have been added
  // there. This list may have been closed meanwhile, hence the check before adding the event.
  const sell = async () => {
    await push("/sell").result;
    if (!bloc.isClosed) bloc.add(new ReFetch(() => {}));
  };
  return (
    <EmptyState title={t("no_ads_to_boost.title")}>
      <ZText style={styles.centred}>{t("no_ads_to_boost.body")}</ZText>
      <PrimaryButton.filled label={t("no_ads_to_boost.cta")} onPress={sell} />
    </EmptyState>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  centred: { textAlign: "center" },
});
