import { fetch } from "expo/fetch";

type Init = Parameters<typeof fetch>[1];

/**
 * By itself the phone sends along the cookies that web pages inside the app and earlier answers have left, and keeps
 * new ones for whoever uses the app next.
 */
export const plainFetch = (url: string, init?: RequestInit): Promise<Response> =>
  fetch(url, { ...init, credentials: "omit" } as Init) as unknown as Promise<Response>;
