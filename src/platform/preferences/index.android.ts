import { createMMKV } from "react-native-mmkv";
import type { TextStore } from "./text_store";

export type { TextStore } from "./text_store";

/** Opens the store of this name; stores don't see each other's keys. */
export function openTextStore(name: string): TextStore {
  const store = createMMKV({ id: name });
  return {
    read: (key) => store.getString(key),
    write: async (key, value) => store.set(key, value),
    delete: (key) => void store.remove(key),
    keys: () => store.getAllKeys(),
  };
}

/** What belongs to the phone, whoever uses it. What belongs to a person is kept in `personal`. */
export const preferences = openTextStore("preferences");
