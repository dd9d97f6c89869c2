import { appVersion, buildNumber } from "@/platform/device";

export const versionLine = `Version: ${appVersion}.${buildNumber}`;
