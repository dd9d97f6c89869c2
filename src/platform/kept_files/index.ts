import { readFile } from "../files";
import { pathOf } from "../files/object_path";
import { isTurnOver } from "../turn";

/**
 * A browser's files are gone when the page loads anew. These stay until they are forgotten, each under a key of
 * its own, and belong to whoever uses the app.
 */
export async function keepFile(key: string, path: string): Promise<void> {
  await inTurn(async () => {
    const content = await readFile(path);
    if (isTurnOver()) return;
    const name = path.slice(path.lastIndexOf("/") + 1);
    await inStore("readwrite", (files) => files.put({ content, name }, key));
  });
}

/** Gives the path under which the file is found now, undefined when none was kept. */
export async function keptFile(key: string): Promise<string | undefined> {
  const kept: { content: Blob; name: string } | undefined = await inStore("readonly", (files) =>
    files.get(key),
  );
  return kept && pathOf(kept.content, kept.name);
}

export async function forgetFile(key: string): Promise<void> {
  await inTurn(() => inStore("readwrite", (files) => files.delete(key)));
}

/** Whoever leaves takes all of them along. */
export async function forgetFilesAndCookies(): Promise<void> {
  if (!isTurnOver()) await inTurn(() => inStore("readwrite", (files) => files.clear()));
}

let lastChange: Promise<unknown> = Promise.resolve();

/** A file that is forgotten while it is still being written must not stay. */
function inTurn(change: () => Promise<unknown>): Promise<unknown> {
  const done = lastChange.then(change);
  lastChange = done.catch(() => {});
  return done;
}

const store = "files";

async function inStore<T>(
  mode: IDBTransactionMode,
  use: (files: IDBObjectStore) => IDBRequest<T>,
): Promise<T> {
  const opening = indexedDB.open("kept_files");
  opening.onupgradeneeded = () => opening.result.createObjectStore(store);
  const database = await resultOf(opening);
  try {
    return await resultOf(use(database.transaction(store, mode).objectStore(store)));
  } finally {
    database.close();
  }
}

const resultOf = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
