/** Sends a request as the device does it. */
export const plainFetch = (url: string, init?: RequestInit): Promise<Response> =>
  globalThis.fetch(url, init);
