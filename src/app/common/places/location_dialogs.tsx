import { t } from "@/app/common/t";
import { showZarnelDialog } from "@/packages/zarnel_ui/overlays/show_overlay";
import { ZarnelAlertDialog } from "@/packages/zarnel_ui/overlays/zarnel_alert_dialog";
import { openAppSettings } from "@/platform/links";
import { AppLocation } from "./app_location";

export function showLocationServicesDisabled(): Promise<unknown> {
  const dialog = showZarnelDialog(() => (
    <ZarnelAlertDialog
      title={t("location_services_disabled_dialog.title")}
      content={t("location_services_disabled_dialog.text")}
      confirmLabel={t("location_services_disabled_dialog.cta.main")}
      onConfirm={() => void AppLocation.showEnableServicesDialog()}
    />
  ));
  return dialog.result;
}

export function showLocationPermissionDenied(): void {
  showZarnelDialog(() => (
    <ZarnelAlertDialog
      title={t("location_permission_denied_dialog.title")}
      content={t("location_permission_denied_dialog.body")}
      confirmLabel={t("location_permission_denied_dialog.cta.main")}
      onConfirm={openAppSettings}
    />
  ));
}
