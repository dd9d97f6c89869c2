import { AppEventsLogger, Settings } from "react-native-fbsdk-next";

/** Starts the social network's library, which signing in with it needs, too. */
export async function startAppEvents(isAllowed: boolean): Promise<void> {
  try {
    Settings.initializeSDK();
    setAppEventsAllowed(isAllowed);
  } catch {
    // A build without the network's app id goes without its events.
  }
}

/** Whether the library may log by itself that the app is used and signed in to. */
export function setAppEventsAllowed(isAllowed: boolean): void {
  Settings.setAutoLogAppEventsEnabled(isAllowed);
}

export function logAppEvent(
  name: string,
  parameters: Record<string, string | number>,
  sum?: number,
): void {
  if (sum === undefined) AppEventsLogger.logEvent(name, parameters);
  else AppEventsLogger.logEvent(name, sum, parameters);
}

/** An empty address takes the place of the last one. A missing one wouldn't. */
export function setAppEventsUser(id: string | null, email: string): void {
  AppEventsLogger.setUserID(id);
  AppEventsLogger.setUserData({ email });
}
