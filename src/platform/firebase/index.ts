import type { FirebaseSettings } from "./firebase_settings";

/** Measurement, crash reports and push messages work only after this; without it they are silent. */
export async function startFirebase(_settings?: FirebaseSettings): Promise<void> {}

/** False in a build without the settings of a project. */
export function hasFirebase(): boolean {
  return false;
}
