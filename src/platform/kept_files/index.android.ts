import { Image } from "expo-image";
import { type TurboModule, TurboModuleRegistry } from "react-native";

interface Network extends TurboModule {
  clearCookies(done: () => void): void;
}

/** A phone's files stay where they are. */
export async function keepFile(_key: string, _path: string): Promise<void> {}

export async function keptFile(_key: string): Promise<string | undefined> {
  return undefined;
}

export async function forgetFile(_key: string): Promise<void> {}

/**
 * Among the pictures that the phone has kept are those of conversations. Pages of the web inside the app, such as a
 * bank's, know their visitor by cookies.
 */
export async function forgetFilesAndCookies(): Promise<void> {
  TurboModuleRegistry.get<Network>("Networking")?.clearCookies(() => {});
  await Image.clearDiskCache();
}
