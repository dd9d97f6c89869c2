import { openTextStore } from "../preferences";
import { reload } from "../reload";
import { isTurnOver } from "../turn";

/** Browsers have no vault for credentials: they are kept beside the preferences. */
const store = openTextStore("secure");

export async function readSecret(key: string): Promise<string | undefined> {
  return store.read(key);
}

export async function writeSecret(key: string, value: string): Promise<void> {
  await store.write(key, value);
}

export async function deleteSecret(key: string): Promise<void> {
  store.delete(key);
}

/** Whoever signs in or out in another tab does so for this one too, which begins anew as soon as it can. */
async function followOtherTab(): Promise<void> {
  await reload();
  setTimeout(followOtherTab, 2000);
}

globalThis.window?.addEventListener("storage", ({ key, newValue }) => {
  // A session that the server has ended only loses its token. What is typed here stays, and the next request finds out.
  const hasNewSecret = key?.startsWith("secure/") && newValue !== null;
  if (hasNewSecret || key === "preferences/turn") void followOtherTab();
});

/** A page that the browser kept aside has heard of nothing since, and shows what was the last person's. */
globalThis.window?.addEventListener("pageshow", ({ persisted }) => {
  if (!persisted || !isTurnOver()) return;
  document.documentElement.hidden = true;
  void followOtherTab();
});
