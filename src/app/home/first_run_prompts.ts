import type { AppEnvironmentCubit } from "@/app/environment/app_environment_cubit";
import { ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";

/**
 * The questions of the first start, one after the other: the country, the privacy consent, the
 * language. Choosing another country builds the app anew, and its new home screen goes on from there.
 */
export async function showFirstRunPrompts(
  environments: AppEnvironmentCubit,
  isGone: () => boolean,
): Promise<void> {
  await environments.getUsersPrivacyConsent();
  if (isGone()) return;
  const { showCountryPicker, showPrivacyConsent, showPreferedLocale } = environments.state;

  if (showCountryPicker) {
    const picker = await loaded(() => import("@/app/menu/country_picker_view"), isGone);
    await picker?.CountryPicker.show({ isInitialSetup: true });
  }
  if (showPrivacyConsent) {
    const view = await loaded(() => import("@/app/privacy/privacy_view"), isGone);
    await view?.PrivacyView.show();
  }
  if (showPreferedLocale && !isGone()) {
    environments.hidePreferedLanguage();
    // In English for those who can't read the language that came with the country.
    ZarnelSnackbar.info("Prefer English?", {
      dismissLabel: "Yes",
      onDismissClick: () => environments.changeLocaleToDeviceLocale(),
    });
  }
}

const pauseMs = 5000;

/** A question whose code can't be fetched waits until it can; nothing comes once the page is gone. */
async function loaded<Module>(
  load: () => Promise<Module>,
  isGone: () => boolean,
): Promise<Module | undefined> {
  while (!isGone()) {
    const module = await load().catch(() => undefined);
    if (module) return isGone() ? undefined : module;
    await new Promise((resolve) => setTimeout(resolve, pauseMs));
  }
  return undefined;
}
