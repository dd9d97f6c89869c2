import { FormatException } from "@/packages/record/format_exception";
import { parseInOrder } from "@/packages/record/ordered_json";
import { type RemoteRequest, requestName, type Send } from "./remote_request";
import { RemoteResponse, type ReportError } from "./remote_response";
import { type ErrorKind, TransportError } from "./transport_error";

export type Fetch = (url: string, init: RequestInit) => Promise<Response>;

/** Sends one request and decodes its answer, in the time that the request allows. */
export const transport =
  (fetch: Fetch, reportError: ReportError): Send =>
  async (request) => {
    const limit = new TimeLimit(request);
    try {
      const answer = await fetch(request.url, {
        method: request.method,
        headers: { ...bodyHeaders(request), ...request.headers },
        body: request.content,
        redirect: request.redirect,
        signal: limit.signal,
      });
      limit.restart();
      const body = await (request.answer === "bytes"
        ? answer.arrayBuffer()
        : readJson(request, answer));
      // The phone then hands over the part that came.
      if (limit.exceeded) throw new Error("The answer was cut off");
      const { status, headers } = answer;
      const response = new RemoteResponse(
        request,
        status,
        headers,
        body instanceof FormatException ? undefined : body,
        reportError,
      );
      const isAccepted = answer.ok || (request.acceptRedirects && status < 400);
      if (!isAccepted) throw new TransportError("badResponse", { request, response });
      if (body instanceof FormatException)
        throw new TransportError("unknown", { request, response, cause: body });
      return response;
    } catch (cause) {
      if (cause instanceof TransportError) throw cause;
      throw new TransportError(limit.exceeded ?? kindOf(cause), { request, cause });
    } finally {
      limit.end();
    }
  };

/** Gives nothing for an empty answer. For one that is no JSON it gives the error, which matters only on success. */
async function readJson(request: RemoteRequest, answer: Response): Promise<unknown> {
  const text = await answer.text();
  try {
    if (text === "") return undefined;
    return request.ordered ? parseInOrder(text) : JSON.parse(text);
  } catch {
    const found = `${text.length} characters that are incomplete or no JSON`;
    return new FormatException(`${requestName(request)}: ${found}`);
  }
}

/** Ends a request that was cancelled or takes too long. */
class TimeLimit {
  exceeded: ErrorKind | undefined;
  private readonly controller = new AbortController();
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly request: RemoteRequest) {
    if (request.signal?.aborted) this.cancel();
    request.signal?.addEventListener("abort", this.cancel);
    this.restart();
  }

  get signal(): AbortSignal {
    return this.controller.signal;
  }

  /** The head of an answer and its body have the whole time each. */
  restart(): void {
    clearTimeout(this.timer);
    const { timeout } = this.request;
    if (timeout !== undefined) this.timer = setTimeout(() => this.stop("timeout"), timeout);
  }

  end(): void {
    clearTimeout(this.timer);
    this.request.signal?.removeEventListener("abort", this.cancel);
  }

  private readonly cancel = () => this.stop("cancelled");

  private stop(reason: ErrorKind): void {
    this.exceeded ??= reason;
    this.controller.abort();
  }
}

const bodyHeaders = ({ content }: RemoteRequest): Record<string, string> =>
  typeof content === "string" ? { "content-type": "application/json" } : {};

/**
 * The platforms name a refused certificate only in words. On Android a "chain" fails when the phone's date is wrong. A
 * secure connection also breaks off for less.
 */
const kindOf = (cause: unknown): ErrorKind =>
  /certificat|chain validation/i.test(String(cause)) ? "badCertificate" : "connectionError";
