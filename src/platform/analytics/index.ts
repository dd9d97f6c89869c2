import { noteRequest } from "../developer_choices";
import type { MeasurementConsent } from "./consent";

export type { MeasurementConsent } from "./consent";

/** Logs an event under its own name; the service knows the shop's events by their names. */
export async function logAnalyticsEvent(name: string, parameters?: object): Promise<void> {
  noteRequest("analytics", name, parameters);
}

export async function setAnalyticsUser(id: string | null): Promise<void> {
  noteRequest("analytics_user", id);
}

export async function setMeasurementConsent(consent: MeasurementConsent): Promise<void> {
  noteRequest("analytics_consent", consent);
}
