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
    const { CountryPicker } = await import("@/app/navigation/country_picker_view");
    if (isGone()) return;
    await CountryPicker.show({ isInitialSetup: true });
  }
  if (showPrivacyConsent && !isGone()) {
    const { PrivacyView } = await import("@/app/user/privacy_consent/privacy_view");
    if (isGone()) return;
    await PrivacyView.show();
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
