import { FormatException } from "@/packages/record/format_exception";

/** The query of a search: its keyword, its sorting and one key for each chosen filter. */
export type RequestParams = Readonly<Record<string, string>>;

/**
 * Reads the query part of a link as the server writes it: "+" is a plus sign, keys are not encoded,
 * and a key without a value is no parameter.
 */
export function parseRequestParams(query: string): RequestParams {
  const pairs = query.split("&").flatMap((part) => {
    const [key = "", value] = part.split("=");
    return value === undefined ? [] : [[key, decode(value)]];
  });
  return Object.fromEntries(pairs);
}

function decode(value: string): string {
  try {
    return decodeURIComponent(value);
  } catch {
    throw new FormatException(`"${value}" is no part of a link`);
  }
}

/** A bound of a range as the server expects it: at least one decimal, so 150 is "150.0". */
export function formatBound(bound: number): string {
  return Number.isInteger(bound) ? `${bound}.0` : String(bound);
}
