import { Directory, File, Paths } from "expo-file-system";

/** A path is an address that pictures, players and `fetch` understand. */
export async function writeTemporaryFile(
  name: string,
  content: Uint8Array<ArrayBuffer>,
): Promise<string> {
  const file = new File(Paths.cache, name.replaceAll("/", "%2F"));
  file.create({ overwrite: true });
  file.write(content);
  return file.uri;
}

/** Fails when the file is gone. */
export function readFile(path: string): Promise<Blob> {
  // Only this request of the phone leaves the content outside of JavaScript until it is sent.
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.responseType = "blob";
    request.onload = () => resolve(request.response);
    request.onerror = () => reject(new Error(`Cannot read ${path}`));
    request.open("GET", path);
    request.send();
  });
}

/** In bytes. Fails when the file is gone. */
export async function fileSize(path: string): Promise<number> {
  const { exists, size } = new File(path).info();
  if (!exists || size === undefined) throw new Error(`Cannot read ${path}`);
  return size;
}

/** Whether the file lies where the app keeps what it can do without. */
export const isTemporary = (path: string) => path.startsWith(Paths.cache.uri);

export async function deleteFile(path: string): Promise<void> {
  const file = new File(path);
  if (file.exists) file.delete();
}

/** The camera may have written a photo just now, while the app was ended. */
const recentMs = 3_600_000;

/**
 * The system may end the app before it has deleted its copies of photos, films and documents. At the next start they
 * go, but for those that are still needed.
 */
export async function deleteLeftFiles(needed: () => readonly string[]): Promise<void> {
  const names = new Set(needed().map(nameIn));
  const folders = ["Camera", "ImageManipulator", "ImagePicker"];
  for (const folder of [Paths.cache, ...folders.map((name) => new Directory(Paths.cache, name))]) {
    for (const file of folder.exists ? folder.list() : []) {
      if (!(file instanceof File) || !isCopy.test(file.uri) || names.has(nameIn(file.uri)))
        continue;
      if (Date.now() - (file.modificationTime ?? Date.now()) > recentMs) file.delete();
    }
  }
}

const isCopy = /\.(jpe?g|png|gif|bmp|webp|heic|mp4|pdf)$/;
const nameIn = (path: string) => path.slice(path.lastIndexOf("/") + 1);
