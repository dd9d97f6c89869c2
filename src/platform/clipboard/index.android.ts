import { getStringAsync, setStringAsync } from "expo-clipboard";

export async function copyText(text: string): Promise<void> {
  await setStringAsync(text);
}

/** Gives nothing when the clipboard holds no text or may not be read. */
export async function readClipboard(): Promise<string | undefined> {
  return (await getStringAsync().catch(() => "")) || undefined;
}
