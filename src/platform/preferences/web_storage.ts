const storage = openStorage();
/** The browser has no room for these, or refuses to keep them. They last for this run alone. */
const entries = new Map<string, string>();

export const webStorage = {
  getItem: (key: string): string | null => storage?.getItem(key) ?? entries.get(key) ?? null,

  setItem(key: string, value: string): void {
    entries.set(key, value);
    if (!storage) return;
    try {
      storage.setItem(key, value);
      entries.delete(key);
    } catch {
      // An old session or setting must not come back with the next run.
      storage.removeItem(key);
    }
  },

  keys: (): string[] => [...Object.keys(storage ?? {}), ...entries.keys()],

  removeItem(key: string): void {
    storage?.removeItem(key);
    entries.delete(key);
  },
};

function openStorage(): Storage | undefined {
  try {
    return typeof localStorage === "undefined" ? undefined : localStorage;
  } catch {
    // Strict privacy settings refuse even the look at it.
    return undefined;
  }
}
