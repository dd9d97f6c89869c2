import { t } from "@/app/common/t";
import { Analytics } from "@/core/analytics/analytics";
import { viewOnDemand } from "@/packages/on_demand/view_on_demand";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";

const EscrowLotteryModal = viewOnDemand(
  () => import("./escrow_lottery_modal"),
  "EscrowLotteryModal",
);

/** Tells how to take part in the prize draw. */
export async function showEscrowLottery(): Promise<void> {
  try {
    // A dialog that can't be had would leave its veil alone.
    await EscrowLotteryModal.prepare();
  } catch {
    ZarnelSnackbar.error(t("something_went_wrong"));
    return;
  }
  Analytics.logEvent("escrow_lottery_promo_dialog_showed");
  await showZarnelDialog(() => <EscrowLotteryModal />).result;
}
