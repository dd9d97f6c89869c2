/**
 * Whether an answer's text lacks its end, as far as JSON shows that. Plain values are whole, and so is what is no
 * JSON. Some answers are rightly empty, so only a length that was promised tells that nothing has come.
 */
export function isBrokenOff(answer: string, { headers }: Response): boolean {
  const text = answer.trim();
  if (text === "") return Number(headers.get("content-length")) > answer.length;
  return (
    (text.startsWith("{") && !text.endsWith("}")) || (text.startsWith("[") && !text.endsWith("]"))
  );
}
