import { getAndroidId, nativeApplicationVersion, nativeBuildVersion } from "expo-application";
import { modelName, platformApiLevel } from "expo-device";
import { getLocales } from "expo-localization";

export const appVersion: string = nativeApplicationVersion ?? "";
export const buildNumber: string = nativeBuildVersion ?? "";

declare const HermesInternal: { getRuntimeProperties?(): Record<string, string> } | undefined;

/** Name and version of what runs the app's code. */
export const runtime = `Hermes/${HermesInternal?.getRuntimeProperties?.()["OSS Release Version"] ?? "1"}`;

/** A request's head can't carry all letters. */
export const deviceModel: string = (modelName ?? "").replace(/[^ -~]/g, "");
export const androidApiLevel: number = platformApiLevel ?? 0;

/** Stays the same for one installation on one device. */
export function deviceId(): string {
  return getAndroidId();
}

/** The language code that the device is set to, in its present form ("he", not "iw"). */
export function deviceLanguage(): string {
  const code = getLocales()[0]?.languageCode ?? "en";
  const present: Record<string, string> = { iw: "he", in: "id", ji: "yi" };
  return present[code] ?? code;
}
