import {
  getCrashlytics,
  log,
  recordError as record,
  setCrashlyticsCollectionEnabled,
  setUserId,
} from "@react-native-firebase/crashlytics";
import { hasFirebase } from "../firebase";

export async function startCrashReporting(): Promise<void> {
  if (hasFirebase()) await setCrashlyticsCollectionEnabled(getCrashlytics(), true);
}

export function logForCrashReport(line: string): void {
  if (hasFirebase()) log(getCrashlytics(), line);
}

export function recordError(error: Error): void {
  if (hasFirebase()) record(getCrashlytics(), error);
}

export function setCrashReportUser(id = ""): void {
  if (hasFirebase()) void setUserId(getCrashlytics(), id);
}
