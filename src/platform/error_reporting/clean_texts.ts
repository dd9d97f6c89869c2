/** Gives a copy in which every text went through `clean`, however deep it lies. */
export function cleanTexts<T>(value: T, clean: (text: string) => string): T {
  if (typeof value === "string") return clean(value) as T;
  if (Array.isArray(value)) return value.map((item) => cleanTexts(item, clean)) as T;
  if (typeof value !== "object" || value === null) return value;
  const entries = Object.entries(value).map(([key, item]) => [key, cleanTexts(item, clean)]);
  return Object.fromEntries(entries);
}
