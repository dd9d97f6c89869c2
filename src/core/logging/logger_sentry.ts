import { isAllowed } from "@/core/data/stored_consent";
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
    const mayShowScreen = () => isAllowed("performance");
    return startErrorReporting({ address, release, clean: withoutSecrets, mayShowScreen });
  }

  log(message: string, exception?: unknown): void {
    if (exception === undefined) addBreadcrumb(message);
    else reportError(exception);
  }

  configureUserContext(id: string | undefined): void {
    setReportUser(id);
    if (id !== undefined) this.log(`User ${id} authenticated`);
  }
}
