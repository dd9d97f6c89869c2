import { fetch } from "./http";
import { withTimeLimit } from "./time_limit";

/** Asks a service outside of the marketplace, which has as long for its whole answer as our own. */
export const fetchJson = (url: string, timeout = 6_000): Promise<unknown> =>
  withTimeLimit(timeout, async (signal) => {
    const answer = await fetch(url, { headers: { "content-type": "application/json" }, signal });
    return JSON.parse(await answer.text());
  });
