/** What an address carries: the named pieces of its path and query, as texts. */
export type AddressValues = Readonly<Record<string, string | undefined>>;

interface Pattern {
  readonly path: readonly string[];
  readonly query: readonly string[];
}

/**
 * An address names all that it carries: "/order/:orderId" has a piece of the path, which must be
 * there, "/favorites?tab" has optional texts in its query, and "/search?*" any texts. In the path ":"
 * is any piece, and "*" at the end any number of them.
 */
function parsePattern(pattern: string): Pattern {
  const [path = "", query = ""] = pattern.split("?");
  return { path: segments(path), query: query.split("&").filter(Boolean) };
}

/** The address for these values. What the pattern doesn't name stays out of the browser's history. */
export function writeAddress(pattern: string, values: object): string {
  const { path, query } = parsePattern(pattern);
  const names = query.includes("*") ? Object.keys(values) : query;
  const textOf = (name: string) => {
    const value = (values as Record<string, unknown>)[name];
    return value === undefined || value === null ? undefined : String(value);
  };
  const pieces = path.map((piece) =>
    piece.startsWith(":") ? encodeURIComponent(textOf(piece.slice(1)) ?? "") : piece,
  );
  const parameters = new URLSearchParams();
  for (const name of names) {
    const text = textOf(name);
    if (text !== undefined) parameters.set(name, text);
  }
  const search = parameters.toString();
  return `/${pieces.join("/")}${search && `?${search}`}`;
}

/** Reads an address by a pattern; undefined when it doesn't fit. */
export function readAddress(pattern: string, address: string): AddressValues | undefined {
  const expected = parsePattern(pattern);
  const [path = "", ...query] = address.split("#")[0]?.split("?") ?? [];
  const found = segments(path);
  const isOpenEnded = expected.path.at(-1) === "*";
  const pieces = isOpenEnded ? expected.path.slice(0, -1) : expected.path;
  if (isOpenEnded ? found.length < pieces.length : found.length !== pieces.length) return undefined;

  const values: Record<string, string> = {};
  for (const [index, piece] of pieces.entries()) {
    const text = decode(found[index] as string);
    if (text === undefined) return undefined;
    if (piece === ":") continue;
    if (piece.startsWith(":")) values[piece.slice(1)] = text;
    else if (piece !== text) return undefined;
  }
  const parameters = new URLSearchParams(query.join("?"));
  const names = expected.query.includes("*") ? parameters.keys() : expected.query;
  for (const name of names) {
    const text = parameters.get(name);
    if (text !== null) values[name] ??= text;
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
