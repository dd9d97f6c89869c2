import { fetch } from "expo/fetch";

export const plainFetch = (url: string, init?: RequestInit): Promise<Response> =>
  fetch(url, init as Parameters<typeof fetch>[1]) as unknown as Promise<Response>;
