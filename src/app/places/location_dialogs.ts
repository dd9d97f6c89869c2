import { confirm } from "@/app/common/dialogs";
import { t } from "@/app/common/t";
import { openAppSettings } from "@/platform/other_apps";
import { AppLocation } from "./app_location";

export const showLocationServicesDisabled = (): Promise<void> =>
  confirm(
    {
      title: t("location_services_disabled_dialog.title"),
      content: t("location_services_disabled_dialog.text"),
      confirmLabel: t("location_services_disabled_dialog.cta.main"),
    },
    () => AppLocation.showEnableServicesDialog(),
  );

export const showLocationPermissionDenied = (): Promise<void> =>
  confirm(
    {
      title: t("location_permission_denied_dialog.title"),
      content: t("location_permission_denied_dialog.body"),
      confirmLabel: t("location_permission_denied_dialog.cta.main"),
    },
    openAppSettings,
  );
