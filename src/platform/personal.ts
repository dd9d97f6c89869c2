import { openTextStore, type TextStore } from "./preferences";
import { isTurnOver } from "./turn";

export interface PersonalStore extends TextStore {
  clear(): void;
}

/** A window whose turn is over neither sees nor changes these texts: they are the next person's. */
function openPersonalStore(name: string): PersonalStore {
  const store = openTextStore(name);
  return {
    keys: () => (isTurnOver() ? [] : store.keys()),
    read: (key) => (isTurnOver() ? undefined : store.read(key)),
    write: async (key, value) => {
      if (!isTurnOver()) await store.write(key, value);
    },
    delete: (key) => {
      if (!isTurnOver()) store.delete(key);
    },
    clear() {
      for (const key of this.keys()) store.delete(key);
    },
  };
}

/** What the app keeps for whoever uses it. All of it goes when their session ends. */
export const personal = openPersonalStore("personal");

/** What they are at. It outlasts a session that merely ended, since they may go on with it, but not "Log out". */
export const unfinished = openPersonalStore("unfinished");
