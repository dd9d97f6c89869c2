import { version } from "../../../package.json";
import { preferences } from "../preferences";

export const appVersion: string = version;
export const buildNumber = "1";

/** Name and version of what runs the app's code. */
export const runtime = "Browser/1";

export const deviceModel = "Browser";

/** A browser passes for a phone of this level. */
export const androidApiLevel = 34;

/** Stays the same for one installation on one device. */
export function deviceId(): string {
  const known = preferences.read("device_id");
  if (known) return known;
  const id = createId();
  void preferences.write("device_id", id);
  return id;
}

/** The language code that the device is set to, in its present form ("he", not "iw"). */
export function deviceLanguage(): string {
  try {
    return new Intl.Locale(globalThis.navigator.language).language;
  } catch {
    return "en"; // Some browsers name what is no language, such as "C".
  }
}

function createId(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(8));
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, "0")).join("");
}
