/*
 * Carries a failed request through the sending steps, which decide by its kind, request and
 * response whether to try again.
 */
import { type RemoteRequest, requestName } from "./remote_request";
import type { RemoteResponse } from "./remote_response";

export type ErrorKind =
  "timeout" | "badCertificate" | "badResponse" | "cancelled" | "connectionError" | "unknown";

export interface ErrorParts {
  readonly request: RemoteRequest;
  readonly response?: RemoteResponse;
  readonly cause?: unknown;
}

/** A request that failed, as the network saw it. */
export class TransportError extends Error {
  readonly request: RemoteRequest;
  readonly response: RemoteResponse | undefined;

  /**
   * The default message prefers the status to the kind: `GET /a: 404` for an answer, `GET /a:
   * timeout` without one.
   */
  constructor(
    readonly kind: ErrorKind,
    { request, response, cause }: ErrorParts,
    message = `${requestName(request)}: ${response?.status ?? kind}`,
  ) {
    super(message, { cause });
    this.request = request;
    this.response = response;
  }
}
