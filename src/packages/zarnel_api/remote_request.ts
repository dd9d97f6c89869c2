import type { Json } from "@/packages/record/field";
import { hasDotSegment, type Query, resolveAddress } from "./path";
import type { RemoteResponse } from "./remote_response";

/** A text is sent as it is, a record or an object as JSON in which absent values are null. */
type RemoteBody = { toJson(): Json } | Json | string | FormData;

/** A call may ask for these beyond its path. */
export interface RequestOptions {
  /** A key whose value is undefined is sent without a value. */
  readonly query?: Query;
  readonly body?: RemoteBody;
  readonly signal?: AbortSignal;
  /** How long the server may take to answer, in milliseconds. */
  readonly timeout?: number;
  /** Set where the server would refuse the second try, although the first was carried out. */
  readonly singleTry?: boolean;
  /** Asks about the person who is signed in, which is nobody else's business. */
  readonly isAboutPerson?: boolean;
  /** A failure of the request is shown by the app as a whole. */
  readonly handleErrorsGlobally?: boolean;
  /** Takes an answer that redirects for what it is, instead of following it. */
  readonly acceptRedirects?: boolean;
  /** Objects of the answer are lists of a kind: `entriesOf` gives their members as the server sent them. */
  readonly ordered?: boolean;
}

export interface RemoteRequest extends Omit<RequestOptions, "query"> {
  readonly method: string;
  readonly url: string;
  /** When the app asked, on the clock of `performance.now()`. */
  readonly askedAt?: number;
  /** The body as it travels. */
  readonly content?: string | FormData | Blob;
  readonly headers: Readonly<Record<string, string>>;
  readonly redirect: "follow" | "manual";
  readonly answer: "json" | "bytes";
}

/** Sends a request; everything that is not an accepted answer is thrown as a `TransportError`. */
export type Send = (request: RemoteRequest) => Promise<RemoteResponse>;

/** Fails when the request can't be built, so that nothing of it has touched the network. */
export function writeRequest(
  request: RemoteRequest,
  baseUrl: string,
  query?: Query,
): RemoteRequest {
  if (hasDotSegment(request.url)) throw new Error(`${requestName(request)} leaves its place`);
  const url = resolveAddress(baseUrl, request.url, query);
  new URL(url); // This fails for what is no address.
  return { ...request, url, content: writeBody(request.body) };
}

function writeBody(body: RemoteBody | undefined): string | FormData | undefined {
  if (body === undefined || typeof body === "string" || body instanceof FormData) return body;
  const json = typeof body.toJson === "function" ? body.toJson() : body;
  return JSON.stringify(json, (_, value) => value ?? null);
}

/** Gives method and path without the query, which may hold secrets. */
export function requestName({ method, url }: RemoteRequest): string {
  return `${method} ${url.replace(/^https?:\/\/[^/]+/, "").replace(/[?#].*$/, "")}`;
}
