import { within } from "@/packages/record/field";
import { UnknownException } from "./api_exception";
import { type RemoteRequest, requestName } from "./remote_request";

export type ReportError = (error: unknown) => void;

export class RemoteResponse {
  constructor(
    readonly request: RemoteRequest,
    readonly status: number,
    readonly headers: Headers,
    /** The decoded JSON; undefined for an empty answer. */
    readonly body: unknown,
    private readonly reportError: ReportError,
  ) {}

  /** An answer that doesn't fit its reader is a failure of the request, and is reported. */
  read<T>(reader: (body: unknown) => T): T {
    try {
      return within(requestName(this.request), () => reader(this.body));
    } catch (cause) {
      this.reportError(cause);
      throw new UnknownException({ request: this.request, response: this, cause });
    }
  }
}
