import { noteRequest } from "../developer_choices";

/** Lets the social network's library log by itself that the app is used and signed in to. */
export async function startAppEvents(): Promise<void> {}

export function logAppEvent(
  name: string,
  parameters: Record<string, string | number>,
  sum?: number,
): void {
  noteRequest("app_event", name, parameters, sum);
}

/** An empty address takes the place of the last one. A missing one wouldn't. */
export function setAppEventsUser(id: string | null, email: string): void {
  noteRequest("app_events_user", id, email);
}
