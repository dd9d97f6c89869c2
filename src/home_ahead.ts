import { AppEnvironment } from "@/core/environment/app_environment";
import { defaultHeaders } from "@/core/environment/default_headers";
import { SharedPreferencesTokenStorage } from "@/core/shared_preferences_token_storage";
import { languages } from "@/packages/localization/languages";
import { deviceLanguage } from "@/platform/device";
import { sendAhead } from "@/platform/http/sent_ahead";
import { openTextStore } from "@/platform/preferences";

/**
 * Sends what home waits for while the rest of the app is still on its way: the built page runs this module
 * before all others (scripts/lib/app_scripts.mjs). A wrong guess costs a request alone.
 */
export async function askAhead(): Promise<void> {
  const environment = environmentOfStart();
  const token = await new SharedPreferencesTokenStorage().read();
  const headers = {
    ...defaultHeaders(environment),
    ...(token && { authorization: `Bearer ${token}` }),
  };
  sendAhead(environment.personalFeedUrl, headers);
  sendAhead(`${environment.apiUrl}/items/recently-sold`, headers);
}

function environmentOfStart(): AppEnvironment {
  try {
    const stored = openTextStore("hydrated_box").read("AppEnvironmentCubit") ?? "";
    const { name, lang } = JSON.parse(stored).environment;
    return AppEnvironment.fromIdentifier(name, lang);
  } catch {
    return AppEnvironment.initial(languages.find((each) => each === deviceLanguage()) ?? "en");
  }
}

const isBrowser = typeof document !== "undefined";
if (isBrowser && location.pathname === "/") void askAhead().catch(() => {});

/**
 * A phone asks once the app is to be seen. Resolves when the services may wake, which keeps the phone busy for
 * longer than the marketplace needs. They don't wait for a slow vault.
 */
export async function askOnPhone(): Promise<void> {
  if (isBrowser) return;
  const patience = new Promise((resolve) => setTimeout(resolve, 50));
  await Promise.race([askAhead().catch(() => {}), patience]);
}
