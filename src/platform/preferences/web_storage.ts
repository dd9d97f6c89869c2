interface WebStorage {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
}

/** The browser's storage, or one for this run alone where there is none or it is closed to us. */
export const webStorage: WebStorage = openStorage();

function openStorage(): WebStorage {
  try {
    if (typeof localStorage !== "undefined") return localStorage;
  } catch {
    // Strict privacy settings refuse even the look at it.
  }
  const entries = new Map<string, string>();
  return {
    getItem: (key) => entries.get(key) ?? null,
    setItem: (key, value) => void entries.set(key, value),
    removeItem: (key) => void entries.delete(key),
  };
}
