import { getAnalytics, logEvent, setConsent, setUserId } from "@react-native-firebase/analytics";
import { hasFirebase } from "../firebase";
import type { MeasurementConsent } from "./consent";

export type { MeasurementConsent } from "./consent";

/** Logs an event under its own name; the service knows the shop's events by their names. */
export async function logAnalyticsEvent(name: string, parameters?: object): Promise<void> {
  if (hasFirebase()) await logEvent(getAnalytics(), name, parameters);
}

export async function setAnalyticsUser(id: string | null): Promise<void> {
  if (hasFirebase()) await setUserId(getAnalytics(), id);
}

export async function setMeasurementConsent(consent: MeasurementConsent): Promise<void> {
  if (!hasFirebase()) return;
  await setConsent(getAnalytics(), {
    ad_personalization: consent.adPersonalization,
    ad_storage: consent.adStorage,
    ad_user_data: consent.adUserData,
    analytics_storage: consent.analyticsStorage,
  });
}
