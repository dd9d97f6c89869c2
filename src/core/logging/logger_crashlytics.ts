import type { ZLoggerClient } from "@/packages/zlogger/zlogger";
import {
  logForCrashReport,
  recordError,
  setCrashReportUser,
  startCrashReporting,
} from "@/platform/crash_reporting";

export class LoggerCrashlytics implements ZLoggerClient {
  init(): Promise<void> {
    return startCrashReporting();
  }

  log(message: string, exception?: unknown): void {
    if (exception === undefined) logForCrashReport(message);
    else recordError(exception instanceof Error ? exception : new Error(String(exception)));
  }

  configureUserContext(id: string | undefined): void {
    setCrashReportUser(id);
  }
}
