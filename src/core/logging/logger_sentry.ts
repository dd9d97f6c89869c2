import type { ZLoggerClient } from "@/packages/zlogger/zlogger";
import {
  addBreadcrumb,
  reportError,
  setReportUser,
  startErrorReporting,
} from "@/platform/error_reporting";
import { withoutSecrets } from "./without_secrets";

/** Messages tell the way that led to an error. */
export class LoggerSentry implements ZLoggerClient {
  init(address: string, release: string): Promise<void> {
    return startErrorReporting({ address, release, clean: withoutSecrets });
  }

  log(message: string, exception?: unknown): void {
    if (exception === undefined) addBreadcrumb(message);
    else reportError(exception);
  }

  configureUserContext(id: string): void {
    setReportUser(id);
    this.log(`User ${id} authenticated`);
  }
}
