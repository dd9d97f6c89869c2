import { t } from "@/app/common/t";
import { settings } from "@/core/settings";
import type { TextKey } from "@/packages/localization/localization";
import type { OpenedOverlay } from "@/packages/zarnel_ui/overlays/open_overlays";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelAlertDialog } from "@/packages/zarnel_ui/overlays/zarnel_alert_dialog";
import { openStorePage } from "@/platform/store_review";

let opened: (OpenedOverlay<boolean> & { isRequired: boolean }) | undefined;
/** Whoever has answered is asked no more because of what the app had asked for before. */
let answeredAt = Number.NEGATIVE_INFINITY;

interface UpdateChoices {
  isRequired?: boolean;
  onCancel?: () => void;
  /** When the request was made that was refused to this version. */
  askedAt?: number;
}

/** One such dialog is open at a time. A required one takes the place of another. */
export function showVersionUpdateDialog(
  content: TextKey,
  { isRequired = false, onCancel, askedAt = Number.POSITIVE_INFINITY }: UpdateChoices = {},
): void {
  if (askedAt < answeredAt) return;
  if (opened && (opened.isRequired || !isRequired)) return;
  opened?.close();
  const dialog = showZarnelDialog<boolean>(
    () => (
      <ZarnelAlertDialog
        title={t("app_update_dialog.title")}
        content={t(content)}
        confirmLabel={t("app_update_dialog.update_now")}
        cancelLabel={t("app_update_dialog.cancel")}
        onConfirm={() => void openStorePage(settings.storePage).catch(() => {})}
        onCancel={onCancel}
      />
    ),
    { barrierDismissible: !isRequired },
  );
  const current = { ...dialog, isRequired };
  opened = current;
  void dialog.result.then(() => {
    if (opened !== current) return;
    opened = undefined;
    answeredAt = performance.now();
  });
}
