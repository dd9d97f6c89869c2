import { noteRequest } from "../developer_choices";

/** Starts the social network's library, which signing in with it needs, too. */
export async function startAppEvents(isAllowed: boolean): Promise<void> {
  setAppEventsAllowed(isAllowed);
}

/** Whether the library may log by itself that the app is used and signed in to. */
export function setAppEventsAllowed(isAllowed: boolean): void {
  noteRequest("app_events_allowed", isAllowed);
}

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
