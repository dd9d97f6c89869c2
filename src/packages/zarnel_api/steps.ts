import { maskBody, maskUrl } from "./mask";
import type { Send } from "./remote_request";
import { TransportError } from "./transport_error";

export type Log = (message: string, details?: unknown) => void;

/** Writes every request and its outcome to the developer's console. */
export const withLog =
  (log: Log, next: Send): Send =>
  async (request) => {
    const name = `${request.method} ${maskUrl(request.url)}`;
    log(`→ ${name}`, { headers: maskBody(request.headers), body: maskBody(request.body) });
    try {
      const response = await next(request);
      log(`← ${response.status} ${name}`, maskBody(response.body));
      return response;
    } catch (error) {
      const { response, kind } = error as TransportError;
      log(`← ${response?.status ?? kind} ${name}`, maskBody(response?.body));
      throw error;
    }
  };

/**
 * Signs requests with the token. The server sometimes refuses a valid one, so a refused request is
 * sent once more, past all other steps.
 */
export const withToken =
  (token: (url: string) => Promise<string | undefined>, next: Send, resend: Send): Send =>
  async (request) => {
    const known = await token(request.url);
    if (!known) return next(request);
    const headers = { ...request.headers, authorization: `Bearer ${known}` };
    try {
      return await next({ ...request, headers });
    } catch (error) {
      if (!(error instanceof TransportError) || error.response?.status !== 401) throw error;
      return resend({ ...request, headers });
    }
  };

const retryDelays = [100, 300, 500];
const retryableMethods = ["GET", "HEAD", "OPTIONS", "PUT", "DELETE"];
const retryableStatuses = [
  408, 429, 440, 460, 499, 502, 503, 504, 520, 521, 522, 523, 524, 525, 527, 598, 599,
];

/** Repeats what may be repeated without doing it twice. */
export const withRetries =
  (next: Send): Send =>
  async (request) => {
    for (const delay of retryDelays) {
      try {
        return await next(request);
      } catch (error) {
        if (!(error instanceof TransportError) || !isRetryable(error)) throw error;
        await new Promise((resolve) => setTimeout(resolve, delay));
        if (request.signal?.aborted) throw error;
      }
    }
    return next(request);
  };

function isRetryable({ kind, request, response }: TransportError): boolean {
  if (kind === "cancelled" || !retryableMethods.includes(request.method)) return false;
  return !response || retryableStatuses.includes(response.status);
}
