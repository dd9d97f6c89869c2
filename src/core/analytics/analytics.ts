import type { AuthenticatedUser } from "@/core/data/models/authenticated_user";
import { logAnalyticsEvent, setAnalyticsUser, setMeasurementConsent } from "@/platform/analytics";
import { logAppEvent, setAppEventsUser } from "@/platform/app_events";

type Parameters = Readonly<Record<string, unknown>>;

/** The one door to the measurement services. Nothing that goes wrong there reaches the caller. */
export const Analytics = {
  logEvent(name: string, parameters?: Parameters): void {
    quietly(() => logAnalyticsEvent(name, parameters));
  },

  /** For the social network's advertisements. */
  logFBEvent(name: string, parameters: Parameters = {}): void {
    const plain = Object.entries(parameters).map(([key, value]) => [
      key,
      typeof value === "number" || typeof value === "string" ? value : JSON.stringify(value),
    ]);
    quietly(() => logAppEvent(name, Object.fromEntries(plain)));
  },

  /** Unlike the rest, this fails when the service does: the user is waiting for it. */
  setUserConsent: setMeasurementConsent,

  setUser({ id, email = "" }: AuthenticatedUser): void {
    quietly(() => setAnalyticsUser(id));
    quietly(() => setAppEventsUser(id, email));
  },
};

async function quietly(call: () => unknown): Promise<void> {
  try {
    await call();
  } catch {
    // Measuring is no reason to disturb anyone.
  }
}
