import { ApiException } from "@/packages/zarnel_api/api_exception";
import type { ZLogger } from "@/packages/zlogger/zlogger";
import { isLostConnection } from "@/platform/connection_lost";

/** Decides which errors are worth a report. */
export class ExceptionHandler {
  constructor(private readonly logger: ZLogger) {}

  report(error: unknown): void {
    // A refused or lost request is everyday life. What nobody could read was reported when it came.
    if (error instanceof ApiException || isLostConnection(error)) return;
    this.logger.log("ExceptionHandler", error);
  }
}
