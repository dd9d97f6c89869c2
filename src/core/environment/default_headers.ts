import {
  androidApiLevel,
  appVersion,
  buildNumber,
  deviceId,
  deviceModel,
  runtime,
} from "@/platform/device";
import type { AppEnvironment } from "./app_environment";

/** Every request tells the marketplace this about the app. */
export function defaultHeaders({ env, locale }: AppEnvironment): Readonly<Record<string, string>> {
  const system = `android; ${androidApiLevel}; ${deviceModel}`;
  return {
    Accept: "application/json",
    "Accept-Language": locale,
    "x-device-identifier": deviceId(),
    "x-app-code": buildNumber,
    "x-app-version": appVersion,
    "x-app-env": env,
    "user-agent": `Zarnel/${appVersion}/${buildNumber} (${system}) ${runtime}`,
    "x-os": "android",
    "x-os-version": String(androidApiLevel),
    "x-adv-tracking-enabled": "1",
  };
}
