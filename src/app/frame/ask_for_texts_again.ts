import type { AppEnvironmentCubit } from "@/app/environment/app_environment_cubit";
import { frontRoute } from "@/app/routing/app_router";
import { loadTexts } from "@/packages/localization/localization";
import { openOverlays } from "@/packages/zarnel_ui/overlays/open_overlays";

const pauseMs = 3000;

/**
 * The texts of the language were lost, so the app is in another one. Builds it anew once they can be had,
 * but not under somebody's hands: only home comes back as it was.
 */
export async function askForTextsAgain(environments: AppEnvironmentCubit): Promise<void> {
  const { environment, languageRetries } = environments.state;
  for (;;) {
    await new Promise((resolve) => setTimeout(resolve, pauseMs));
    const areThere = await loadTexts(environment.locale).then(
      () => true,
      () => false,
    );
    const { state } = environments;
    // Somebody chose a language meanwhile.
    if (state.environment !== environment || state.languageRetries !== languageRetries) return;
    const isHome = frontRoute() === "/" && openOverlays.state.length === 0;
    if (areThere && isHome) return environments.retryLanguage();
  }
}
