import { objectUrlOf, pathOf } from "./object_path";

/**
 * A path is an address that pictures, players and `fetch` understand. In the browser a file lives as
 * long as the page: its path is an object URL that ends in the file's name.
 */
export async function writeTemporaryFile(
  name: string,
  content: Uint8Array<ArrayBuffer>,
): Promise<string> {
  return pathOf(new Blob([content]), name);
}

/** Fails when the file is gone. */
export async function readFile(path: string): Promise<Blob> {
  return (await fetch(objectUrlOf(path))).blob();
}

/** In bytes. Fails when the file is gone. */
export async function fileSize(path: string): Promise<number> {
  return (await readFile(path)).size;
}

/** Whether the file lies where the app keeps what it can do without. */
export const isTemporary = (path: string) => path.startsWith("blob:");

export async function deleteFile(path: string): Promise<void> {
  URL.revokeObjectURL(objectUrlOf(path));
}

/** Files of a browser end with their page. */
export async function deleteLeftFiles(_needed: () => readonly string[]): Promise<void> {}
