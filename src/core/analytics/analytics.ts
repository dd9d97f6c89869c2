import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import type { PrivacyConsent } from "@/core/data/models/privacy_consent";
import { isAllowed } from "@/core/data/stored_consent";
import { locate } from "@/core/locator";
import { logAnalyticsEvent, setAnalyticsUser, setMeasurementConsent } from "@/platform/analytics";
import { logAppEvent, setAppEventsAllowed, setAppEventsUser } from "@/platform/app_events";
import { triggerInAppMessage } from "@/platform/in_app_messages";
import { readDecimal, typedEvent } from "./typed_event";

type Parameters = Readonly<Record<string, unknown>>;

/** Who uses the app. */
let person: AuthenticatedUser | undefined;

/** Nothing that goes wrong at the measurement services reaches the caller. */
export const Analytics = {
  /** Events about items may also have a campaign's message waiting for them. */
  logEvent(name: string, parameters: Parameters = {}): void {
    void attempt(async () => {
      if (!parameters.items) return logAnalyticsEvent(name, parameters);
      const logged = logAnalyticsEvent(...typedEvent(name, parameters));
      triggerInAppMessage(name);
      return logged;
    }, `Firebase analytics issue for ${name}`);
  },

  logFBEvent(name: string, parameters: Parameters = {}): void {
    void attempt(() => {
      if (!isAllowed("targeting")) return;
      const sum = readDecimal(parameters.value_to_sum ?? 1);
      logAppEvent(name, plain(parameters), sum);
    }, `Facebook analytics issue for ${name}`);
  },

  logRateApp: () => void attempt(() => logAnalyticsEvent("Rate_App_Requested")),

  /** Somebody came back two days after the first visit. */
  logD2Retention: () => logRetention("fb_mobile_d2_retention"),
  logD7Retention: () => logRetention("fb_mobile_d7_retention"),

  /**
   * A choice that is stored by now holds at once. Unlike the rest, this fails when the service does: the user is
   * waiting for it.
   */
  async setUserConsent({ performance, targeting }: PrivacyConsent): Promise<void> {
    void attempt(() => setAppEventsAllowed(targeting));
    introducePerson();
    await setMeasurementConsent({
      adPersonalization: targeting,
      adStorage: targeting,
      adUserData: targeting,
      analyticsStorage: performance,
    });
  },

  /** What is measured and reported next belongs to this person, and to nobody after signing out. */
  setUser(user: AuthenticatedUser | undefined): void {
    person = user;
    introducePerson();
  },
};

const logRetention = (event: string) =>
  void attempt(() => isAllowed("targeting") && logAppEvent(event, {}));

/** The measurement service keeps to the consent by itself; the others hear of nobody without it. */
function introducePerson(): void {
  const known = isAllowed("targeting") ? person : undefined;
  const reported = isAllowed("performance") ? person : undefined;
  void attempt(() => setAnalyticsUser(person?.id ?? null));
  void attempt(() => setAppEventsUser(known?.id ?? null, known?.email ?? ""));
  void attempt(() => locate("logger").configureUserContext(reported?.id));
}

/** The network takes nothing but texts and numbers. */
const plain = (parameters: Parameters) =>
  Object.fromEntries(
    Object.entries(parameters)
      .filter(([, value]) => value !== null && value !== undefined)
      .map(([key, value]) => [
        key,
        typeof value === "number" || typeof value === "string" ? value : JSON.stringify(value),
      ]),
  );

/** Measuring is no reason to disturb anyone; only what the server wanted measured is reported. */
async function attempt(call: () => unknown, issue?: string): Promise<void> {
  try {
    await call();
  } catch (error) {
    if (issue) locate("logger").log(issue, error);
  }
}
