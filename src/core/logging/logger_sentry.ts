import { isAllowed } from "@/core/data/stored_consent";
import type { ZLoggerClient } from "@/packages/zlogger/zlogger";
import {
  addBreadcrumb,
  removeBreadcrumb,
  reportError,
  setReportUser,
  startErrorReporting,
} from "@/platform/error_reporting";
import { withoutSecrets } from "./without_secrets";

const stepOf = (userId: string) => `User ${userId} authenticated`;

/** Messages tell the way that led to an error. */
export class LoggerSentry implements ZLoggerClient {
  /** Whom the next report would name. */
  private userId: string | undefined;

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
    if (this.userId !== undefined && this.userId !== id) removeBreadcrumb(stepOf(this.userId));
    if (id !== undefined) this.log(stepOf(id));
    this.userId = id;
  }
}
