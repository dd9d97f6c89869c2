import { getApps, initializeApp } from "@react-native-firebase/app";
import type { FirebaseSettings } from "./firebase_settings";

/** Measurement, crash reports and push messages work only after this; without it they are silent. */
export async function startFirebase(settings?: FirebaseSettings): Promise<void> {
  if (!hasFirebase() && settings?.appId) await initializeApp(settings).catch(() => {});
}

/** False in a build without the settings of a project. */
export function hasFirebase(): boolean {
  return getApps().length > 0;
}
