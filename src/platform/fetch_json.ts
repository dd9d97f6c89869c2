import { fetch } from "./http";

/** Asks a service outside of the marketplace, which has as long for its whole answer as our own. */
export async function fetchJson(url: string, timeout = 6_000): Promise<unknown> {
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), timeout);
  try {
    const headers = { "content-type": "application/json" };
    const answer = await fetch(url, { headers, signal: limit.signal });
    return await answer.json();
  } finally {
    clearTimeout(timer);
  }
}
