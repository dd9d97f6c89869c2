/**
 * Builds a request's path: every inserted value is encoded as one segment. The client refuses a
 * path in which a value has become "." or "..", which no encoding can hide.
 */
export function path(parts: TemplateStringsArray, ...values: readonly (string | number)[]): string {
  return String.raw({ raw: parts }, ...values.map(encodeURIComponent));
}

type QueryValue = string | number | boolean | undefined;
export type Query = Readonly<Record<string, QueryValue | readonly QueryValue[]>>;

/** Gives the absolute address of a path under the base address. An absolute address stays as it is. */
export function resolveAddress(baseUrl: string, place: string, query: Query = {}): string {
  const isAbsolute = /^https?:\/\//i.test(place);
  const address = isAbsolute ? place : baseUrl.replace(/\/$/, "") + place;
  const written = writeQuery(query);
  if (!written) return address;
  return `${address}${address.includes("?") ? "&" : "?"}${written}`;
}

export const hasDotSegment = (place: string) => /^[^?#]*\/\.\.?(?=[/?#]|$)/.test(place);

/** The server tells a key without a value ("&min_id") from one with an empty value. */
function writeQuery(query: Query): string {
  return Object.entries(query)
    .flatMap(([key, value]) => (Array.isArray(value) ? value : [value]).map((one) => [key, one]))
    .map(([key, value]) =>
      value === undefined
        ? encodeURIComponent(String(key))
        : `${encodeURIComponent(String(key))}=${encodeURIComponent(String(value))}`,
    )
    .join("&");
}
