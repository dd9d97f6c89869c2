import { plainFetch } from "./plain_fetch";

interface Sent {
  readonly headers: string;
  readonly answer: Promise<Response>;
  readonly stop: () => void;
}

const requests = new Map<string, Sent>();

/** Whoever asks later wants to know what is new by then. */
const freshMs = 30_000;

/** Sends a request before the part of the app that will ask for its answer has come. */
export function sendAhead(url: string, headers: Readonly<Record<string, string>>): void {
  const controller = new AbortController();
  const answer = plainFetch(url, { headers, signal: controller.signal });
  answer.catch(() => {}); // Whoever asks for the answer hears of its failure.
  const stop = () => controller.abort();
  requests.set(url, { headers: JSON.stringify(headers), answer, stop });
  setTimeout(() => requests.delete(url), freshMs);
}

/** Gives the answer of a request that was sent ahead, once, and only to the very same request. */
export function takeSent(
  url: string,
  { method, headers, signal }: RequestInit,
): Promise<Response> | undefined {
  const sent = requests.get(url);
  if (!sent) return undefined;
  requests.delete(url);
  const isSame = method === "GET" && JSON.stringify(headers) === sent.headers;
  if (!isSame || signal?.aborted) {
    sent.stop();
    return undefined;
  }
  signal?.addEventListener("abort", sent.stop);
  return sent.answer;
}
