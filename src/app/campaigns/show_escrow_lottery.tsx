import { t } from "@/app/common/t";
import { Analytics } from "@/core/analytics/analytics";
import { viewOnDemand } from "@/packages/on_demand/view_on_demand";
import { OverlayView } from "@/packages/zarnel_ui/overlays/overlay_host";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";

const EscrowLotteryModal = viewOnDemand(
  () => import("./escrow_lottery_modal"),
  "EscrowLotteryModal",
);

export async function showEscrowLottery(): Promise<void> {
  try {
    await announceEscrowLottery();
  } catch {
    ZarnelSnackbar.error(t("something_went_wrong"));
  }
}

/**
 * Tells the same unasked. This fails when its code can't be had; by the time that is there, nobody may want it
 * any more.
 */
export async function announceEscrowLottery(isWanted = () => true): Promise<void> {
  // A dialog without its content would leave its veil alone.
  await Promise.all([OverlayView.prepare(), EscrowLotteryModal.prepare()]);
  if (!isWanted()) return;
  Analytics.logEvent("escrow_lottery_promo_dialog_showed");
  await showZarnelDialog(() => <EscrowLotteryModal />).result;
}
