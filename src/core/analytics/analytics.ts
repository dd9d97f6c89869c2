import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { locate } from "@/core/locator";
import { logAnalyticsEvent, setAnalyticsUser, setMeasurementConsent } from "@/platform/analytics";
import { logAppEvent, setAppEventsUser } from "@/platform/app_events";
import { triggerInAppMessage } from "@/platform/in_app_messages";
import { readDecimal, typedEvent } from "./typed_event";

type Parameters = Readonly<Record<string, unknown>>;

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
      const sum = readDecimal(parameters.value_to_sum ?? 1);
      logAppEvent(name, plain(parameters), sum);
    }, `Facebook analytics issue for ${name}`);
  },

  logRateApp: () => void attempt(() => logAnalyticsEvent("Rate_App_Requested")),

  /** Somebody came back two days after the first visit. */
  logD2Retention: () => void attempt(() => logAppEvent("fb_mobile_d2_retention", {})),
  logD7Retention: () => void attempt(() => logAppEvent("fb_mobile_d7_retention", {})),

  /** Unlike the rest, this fails when the service does: the user is waiting for it. */
  setUserConsent: setMeasurementConsent,

  /** The next events belong to this person, and to nobody after signing out. */
  setUser(user: AuthenticatedUser | undefined): void {
    const id = user?.id ?? null;
    void attempt(() => setAnalyticsUser(id));
    void attempt(() => setAppEventsUser(id, user?.email ?? ""));
  },
};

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
