/** What an address carries: the named pieces of its path and query, as texts. */
export type AddressValues = Readonly<Record<string, string | undefined>>;

const isPlain = (value: unknown) => ["string", "number", "boolean"].includes(typeof value);

/**
 * Writes a page's address: `:name` pieces of the pattern are filled from the values, other plain
 * values follow as a query. What an address can't carry (records, actions) is left out.
 */
export function writeAddress(pattern: string, values: object = {}): string {
  const rest = new URLSearchParams();
  const inPath = new Set<string>();
  const path = pattern.replace(/:(\w+)/g, (_, name: string) => {
    inPath.add(name);
    return encodeURIComponent(String(values[name as never] ?? ""));
  });
  for (const [name, value] of Object.entries(values)) {
    if (!inPath.has(name) && isPlain(value)) rest.set(name, String(value));
  }
  const query = rest.toString();
  return query ? `${path}?${query}` : path;
}

/** Reads an address by a pattern; undefined when it doesn't fit. */
export function readAddress(pattern: string, address: string): AddressValues | undefined {
  const [path = "", query = ""] = address.split("#")[0]?.split("?") ?? [];
  const expected = segments(pattern);
  const found = segments(path);
  if (expected.length !== found.length) return undefined;

  const values: Record<string, string> = Object.fromEntries(new URLSearchParams(query));
  for (const [index, piece] of expected.entries()) {
    const text = decode(found[index] as string);
    if (text === undefined) return undefined;
    if (piece.startsWith(":")) values[piece.slice(1)] = text;
    else if (piece !== text) return undefined;
  }
  return values;
}

const segments = (path: string) => path.split("/").filter((piece) => piece !== "");

function decode(text: string): string | undefined {
  try {
    return decodeURIComponent(text);
  } catch {
    return undefined;
  }
}
