import { repeatLastLink } from "@/app/deep_links/deep_link_bloc";
import type { AppEnvironmentCubit } from "@/app/environment/app_environment_cubit";
import { visibleSnackbar, ZarnelSnackbar } from "@/packages/zarnel_ui/overlays/zarnel_snackbar";

/**
 * The questions of the first start, one after the other: the country, the language, the privacy
 * consent, which has to be understood. Another country or language builds the app anew, and its new home
 * screen goes on from there.
 */
export async function showFirstRunPrompts(
  environments: AppEnvironmentCubit,
  isGone: () => boolean,
): Promise<void> {
  await environments.getUsersPrivacyConsent();
  const { environment, showCountryPicker, showPrivacyConsent, showPreferedLocale } =
    environments.state;
  const isOver = () => isGone() || environments.state.environment !== environment;
  if (isOver()) return;

  if (showCountryPicker) {
    const picker = await loaded(() => import("@/app/menu/country_picker_view"), isOver);
    await picker?.CountryPicker.show({ isInitialSetup: true });
  }
  if (showPreferedLocale && !isOver()) {
    if (environment.locale !== "en") await offerEnglish(environments);
    environments.hidePreferedLanguage();
  }
  if (showPrivacyConsent) {
    const view = await loaded(() => import("@/app/privacy/privacy_view"), isOver);
    await view?.PrivacyView.show();
    await environments.getUsersPrivacyConsent();
  }
}

/** Asked in English, for those who can't read the language that came with the country. */
function offerEnglish(environments: AppEnvironmentCubit): Promise<void> {
  ZarnelSnackbar.info("Prefer English?", {
    durationInMs: 8000,
    dismissLabel: "Yes",
    onDismissClick: () => {
      repeatLastLink();
      environments.changeLocaleToDeviceLocale();
    },
  });
  return visibleSnackbar.isGone();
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
