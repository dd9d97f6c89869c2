import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";
import { shareText } from "@/platform/share_sheet";
import { t } from "./t";

export async function shareLink(link: string): Promise<void> {
  if ((await shareText(link)) === "copied") ZarnelSnackbar.success(t("link_copied"));
}
