import { StyleSheet } from "react-native";
import { t } from "@/app/common/t";
import { ProductNavigationData } from "@/app/listings/product_navigation_data";
import { push } from "@/app/routing/app_router";
import type { BundleListing } from "@/core/data/models/bundle";
import type { ItemBundle } from "@/core/data/models/item_bundle";
import { Provide, provide } from "@/packages/bloc/provide";
import { useBlocListener, useBlocState } from "@/packages/bloc/use_bloc_state";
import { ZarnelCard } from "@/packages/zarnel_ui/cards/zarnel_card";
import { useCloseOverlay } from "@/packages/zarnel_ui/overlays/close_overlay";
import { showZarnelModalBottomSheet } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelDraggableBottomSheet } from "@/packages/zarnel_ui/overlays/zarnel_draggable_bottom_sheet";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { Spinner } from "@/packages/zarnel_ui/spinner";
import { BundleList } from "./bundle_list";
import { BundleOverviewDetailsCubit } from "./bundle_overview_details_cubit";

export const BundleOverviewModal = {
  show: ({ id, itemsCount }: ItemBundle) =>
    showZarnelModalBottomSheet(
      () => (
        <Provide
          all={[provide(BundleOverviewDetailsCubit, () => new BundleOverviewDetailsCubit(id))]}
        >
          <BundleOverview />
        </Provide>
      ),
      { label: t("n_items_bundle", { args: [itemsCount] }), isScrollControlled: true },
    ).result,
};

/** One listing opens its page, several the sheet. */
export function openItemBundle(itemBundle: ItemBundle): void {
  if (itemBundle.itemsCount > 1) void BundleOverviewModal.show(itemBundle);
  else push("/product", ProductNavigationData.fromSAB(itemBundle));
}

function BundleOverview() {
  const { isLoading, bundleDetails, error } = useBlocState(BundleOverviewDetailsCubit);
  const close = useCloseOverlay();
  useBlocListener(BundleOverviewDetailsCubit, (_, next) => {
    if (!next.error) return;
    close();
    ZarnelSnackbar.error(t("order_unexpected_error_occured"));
  });
  const open = (listing: BundleListing) => {
    close();
    push("/product", ProductNavigationData.fromBundleListing(listing));
  };
  return (
    <ZarnelDraggableBottomSheet contentStyle={styles.content}>
      {isLoading && <Spinner style={styles.notice} />}
      {error && <ZarnelCard.error text={t(error)} style={styles.notice} />}
      {bundleDetails && <BundleList listings={bundleDetails.ads} onOpen={open} />}
    </ZarnelDraggableBottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 0 },
  notice: { margin: 16 },
});
