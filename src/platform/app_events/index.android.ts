import { AppEventsLogger, Settings } from "react-native-fbsdk-next";

/** Lets the social network's library log by itself that the app is used and signed in to. */
export async function startAppEvents(): Promise<void> {
  try {
    Settings.initializeSDK();
    Settings.setAutoLogAppEventsEnabled(true);
  } catch {
    // A build without the network's app id goes without its events.
  }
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
