import { Image } from "expo-image";

/** A phone's files stay where they are. */
export async function keepFile(_key: string, _path: string): Promise<void> {}

export async function keptFile(_key: string): Promise<string | undefined> {
  return undefined;
}

export async function forgetFile(_key: string): Promise<void> {}

/** Among the pictures that the phone has kept are those of conversations. */
export async function forgetFiles(): Promise<void> {
  await Image.clearDiskCache();
}
