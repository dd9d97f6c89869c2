/** Whether a JSON text lacks its end. An empty text and plain values are whole, and so is what is no JSON. */
export function isBrokenOff(json: string): boolean {
  const text = json.trim();
  return (
    (text.startsWith("{") && !text.endsWith("}")) || (text.startsWith("[") && !text.endsWith("]"))
  );
}
