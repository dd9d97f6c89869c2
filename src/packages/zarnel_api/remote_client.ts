/*
 * Builds the chain of steps a request passes and offers it as HTTP verbs. `request` merges the
 * client's defaults with the caller's options, `writeRequest` resolves address and body, and
 * `send` runs the token, retry, headers callback, log and report steps down to `transport`.
 * `exchange` and `download` take `bareSend`, which has only the transport and the translation of
 * errors. The constructor builds both chains once, and the subclasses hand it their timeout and
 * redirect.
 */
import type { AccessToken } from "./access_token";
import { ApiException, UnknownException } from "./api_exception";
import { type RemoteRequest, type RequestOptions, type Send, writeRequest } from "./remote_request";
import type { RemoteResponse, ReportError } from "./remote_response";
import { type Log, withLog, withRetries, withToken } from "./steps";
import { type Fetch, transport } from "./transport";
import { TransportError } from "./transport_error";

/** What the clients of one environment share. */
export interface RemoteClientOptions {
  readonly baseUrl: string;
  readonly fetch: Fetch;
  /**
   * Asked only after a failure; undefined counts as online.
   */
  readonly hasInternetConnection: () => Promise<boolean | undefined>;
  /** Hears of answers that nobody can read and of failing servers. */
  readonly reportError: ReportError;
  readonly headers?: Readonly<Record<string, string>>;
  readonly headersCallback?: (headers: Headers) => void;
  /** Signs the requests to the own server. */
  readonly accessToken?: AccessToken;
  /** Given only for development. */
  readonly log?: Log;
}

interface Manner {
  readonly timeout: number;
  readonly redirect: "follow" | "manual";
}

/** The only way to the marketplace's servers. Every failure is thrown as an `ApiException`. */
export class RemoteClient {
  private readonly send: Send;
  private readonly bareSend: Send;

  constructor(
    private readonly options: RemoteClientOptions,
    private readonly manner: Manner,
  ) {
    // Reports and log sit inside the retries, so they see each try: a GET that keeps getting 503
    // makes four tries, after waits of 100, 300 and 500 ms, and is reported at each.
    const wire = transport(options.fetch, options.reportError);
    const reported = this.withReports(wire);
    const logged = options.log ? withLog(options.log, reported) : reported;
    const heard = this.withHeadersCallback(logged);
    const { accessToken, baseUrl } = options;
    const repeated = withRetries(heard);
    // A 401 is sent again through the fourth argument, a chain with its own retries but no headers
    // callback.
    const signed = accessToken
      ? withToken(accessToken, baseUrl, repeated, withRetries(logged))
      : repeated;
    // Outermost, because the retry and token steps recognise a failure by `instanceof
    // TransportError`, which the translation replaces.
    this.send = this.withExceptions(signed);
    this.bareSend = this.withExceptions(wire);
  }

  get(place: string, options?: RequestOptions): Promise<RemoteResponse> {
    return this.request("GET", place, options);
  }

  post(place: string, options?: RequestOptions): Promise<RemoteResponse> {
    return this.request("POST", place, options);
  }

  put(place: string, options?: RequestOptions): Promise<RemoteResponse> {
    return this.request("PUT", place, options);
  }

  delete(place: string, options?: RequestOptions): Promise<RemoteResponse> {
    return this.request("DELETE", place, options);
  }

  /** Sends a request to another server as it is, without the token and without a second try. */
  exchange(request: Partial<RemoteRequest> & { url: string }): Promise<RemoteResponse> {
    // The caller's values override these defaults. Neither `manner` nor `writeRequest` applies
    // here: `url` must be complete, a body must come as `content`, and without `timeout` no time
    // limit runs.
    const plain = { method: "GET", headers: {}, redirect: "follow", answer: "json" } as const;
    return this.bareSend({ ...plain, ...request });
  }

  async download(url: string, timeout: number): Promise<Uint8Array<ArrayBuffer>> {
    const { body } = await this.exchange({ url, answer: "bytes", timeout });
    return new Uint8Array(body as ArrayBuffer);
  }

  private async request(
    method: string,
    place: string,
    { query, ...options }: RequestOptions = {},
  ): Promise<RemoteResponse> {
    const { baseUrl, headers = {}, reportError } = this.options;
    if (!baseUrl)
      throw new Error("No base url has been selected and remote_client is not initialized");
    // Later spreads win: options over the client's defaults, then a manual redirect for
    // `acceptRedirects`. With `timeout: 20_000` a `RemoteApiClient` waits 20 seconds instead of 6,
    // for the head and again for the body.
    const request: RemoteRequest = {
      ...this.manner,
      ...options,
      ...(options.acceptRedirects && { redirect: "manual" }),
      method,
      url: place,
      headers,
      answer: "json",
      askedAt: performance.now(),
    };
    try {
      // Returned without `await`, so the catch sees only what `writeRequest` throws. With `await`,
      // failures that `send` has already translated would be reported and wrapped again.
      return this.send(writeRequest(request, baseUrl, query));
    } catch (cause) {
      reportError(cause); // The app made this mistake, not the network.
      throw new UnknownException({ request, cause });
    }
  }

  private withHeadersCallback(next: Send): Send {
    return async (request) => {
      const response = await next(request);
      try {
        this.options.headersCallback?.(response.headers);
      } catch (error) {
        this.options.reportError(error); // The request itself has succeeded.
      }
      return response;
    };
  }

  private withReports(next: Send): Send {
    return async (request) => {
      try {
        return await next(request);
      } catch (error) {
        // Without a response the status counts as 0, so timeouts and broken connections are not
        // reported here.
        if (error instanceof TransportError && (error.response?.status ?? 0) >= 500)
          this.options.reportError(new Error(error.message));
        throw error;
      }
    };
  }

  private withExceptions(next: Send): Send {
    return async (request) => {
      try {
        return await next(request);
      } catch (cause) {
        const error =
          cause instanceof TransportError
            ? cause
            : new TransportError("unknown", { request, cause });
        const isOnline = (await this.options.hasInternetConnection()) ?? true;
        const exception = ApiException.fromTransportError(error, isOnline);
        if (exception instanceof UnknownException) this.options.reportError(error.cause);
        throw exception;
      }
    };
  }
}

export class RemoteApiClient extends RemoteClient {
  constructor(options: RemoteClientOptions) {
    super(options, { timeout: 6_000, redirect: "follow" });
  }
}

/** Sends forms with files. */
export class RemoteFileClient extends RemoteClient {
  constructor(options: RemoteClientOptions) {
    // A 3xx answer is not followed here and, unless the call sets `acceptRedirects`, fails as a
    // bad response.
    super(options, { timeout: 60_000, redirect: "manual" });
  }
}

/** The statistics host knows nobody. */
export class RemoteStatClient extends RemoteClient {
  constructor(options: Omit<RemoteClientOptions, "headers" | "headersCallback" | "accessToken">) {
    // With no `accessToken` the constructor leaves out the token step, and `headers` falls back to
    // an empty object.
    super(options, { timeout: 6_000, redirect: "follow" });
  }
}
