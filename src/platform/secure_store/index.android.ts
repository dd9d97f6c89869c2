import { deleteItemAsync, getItemAsync, setItemAsync } from "expo-secure-store";

export async function readSecret(key: string): Promise<string | undefined> {
  return (await getItemAsync(key)) ?? undefined;
}

export async function writeSecret(key: string, value: string): Promise<void> {
  await setItemAsync(key, value);
}

export async function deleteSecret(key: string): Promise<void> {
  await deleteItemAsync(key);
}
