/**
 * Whether an answer's text lacks its end, as far as JSON shows that, or never began. Plain values are whole, and so is
 * what is no JSON.
 */
export function isBrokenOff(answer: string, { status, headers }: Response): boolean {
  const text = answer.trim();
  if (text === "")
    return status !== 204 && isJson(headers) && headers.get("content-length") !== "0";
  return (
    (text.startsWith("{") && !text.endsWith("}")) || (text.startsWith("[") && !text.endsWith("]"))
  );
}

const isJson = (headers: Headers) => Boolean(headers.get("content-type")?.includes("json"));
