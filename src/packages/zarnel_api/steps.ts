import type { AccessToken } from "./access_token";
import { maskBody, maskUrl } from "./mask";
import type { RemoteRequest, Send } from "./remote_request";
import type { RemoteResponse } from "./remote_response";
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
 * Signs requests to the own server; other addresses come out of answers. All tries of a request bear the same
 * token, so that nothing is done for whoever signs in meanwhile. What was only asked is then asked anew, for
 * those who are there now.
 */
export function withToken(
  accessToken: AccessToken,
  baseUrl: string,
  next: Send,
  resend: Send,
): Send {
  const sendSigned = signing(accessToken, next, resend);

  async function tokenFor({ url }: RemoteRequest): Promise<string | undefined> {
    const isOwnServer = new URL(url).origin === new URL(baseUrl).origin;
    return isOwnServer ? accessToken.get().catch(() => undefined) : undefined;
  }

  return async function send(request) {
    const token = await tokenFor(request);
    const answering = token ? sendSigned(request, token) : next(request);
    if (request.method !== "GET") return answering;
    await answering.catch(() => {});
    if ((await tokenFor(request)) === token) return answering;
    if (request.isAboutPerson) throw new TransportError("cancelled", { request });
    return send(request);
  };
}

/** The server sometimes refuses a valid token, so a refused request is sent once more, past most other steps. */
const signing =
  (accessToken: AccessToken, next: Send, resend: Send) =>
  async (request: RemoteRequest, token: string): Promise<RemoteResponse> => {
    const sentAt = performance.now();
    const signed = {
      ...request,
      headers: { ...request.headers, authorization: `Bearer ${token}` },
    };
    try {
      return await next(signed).catch((error) => {
        if (isUnauthorized(error)) return resend(signed);
        throw error;
      });
    } catch (error) {
      if (isUnauthorized(error)) void accessToken.refuse(token, { request, sentAt });
      throw error;
    }
  };

const isUnauthorized = (error: unknown) =>
  error instanceof TransportError && error.response?.status === 401;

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
  if (kind === "cancelled" || request.singleTry) return false;
  if (!retryableMethods.includes(request.method)) return false;
  return !response || retryableStatuses.includes(response.status);
}
