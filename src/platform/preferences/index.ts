import type { TextStore } from "./text_store";
import { webStorage } from "./web_storage";

export type { TextStore } from "./text_store";

/** Opens the store of this name; stores don't see each other's keys. */
export function openTextStore(name: string): TextStore {
  const full = (key: string) => `${name}/${key}`;
  return {
    read: (key) => webStorage.getItem(full(key)) ?? undefined,
    write: async (key, value) => webStorage.setItem(full(key), value),
    delete: (key) => webStorage.removeItem(full(key)),
    keys: () =>
      webStorage
        .keys()
        .filter((key) => key.startsWith(full("")))
        .map((key) => key.slice(full("").length)),
  };
}

/** What belongs to the phone, whoever uses it. What belongs to a person is kept in `personal`. */
export const preferences = openTextStore("preferences");
