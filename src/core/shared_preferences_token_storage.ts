import type { TokenStorage } from "@/packages/zarnel_api/access_token";
import { preferences } from "@/platform/preferences";
import { deleteSecret, readSecret, writeSecret } from "@/platform/secure_store";
import { isTurnOver } from "@/platform/turn";

const key = "token";
const isDeleted = "token_is_deleted";

/**
 * Keeps the bearer token in the device's vault. Earlier versions kept it in the plain preferences.
 * A token that the vault doesn't give up counts as deleted, and is deleted when it is read next.
 * A browser's window whose turn is over leaves it alone: by now it is the next person's.
 */
export class SharedPreferencesTokenStorage implements TokenStorage {
  async read(): Promise<string | undefined> {
    if (isTurnOver()) return undefined;
    if (preferences.read(isDeleted)) {
      await this.delete().catch(() => {});
      return undefined;
    }
    const token = await readSecret(key);
    if (token !== undefined) return token;
    const former = preferences.read(key);
    if (former === undefined) return undefined;
    await this.write(former);
    preferences.delete(key);
    return former;
  }

  async write(token: string): Promise<void> {
    await writeSecret(key, token);
    preferences.delete(isDeleted);
  }

  async delete(): Promise<void> {
    if (isTurnOver()) return;
    preferences.delete(key);
    await preferences.write(isDeleted, "true");
    await deleteSecret(key);
    preferences.delete(isDeleted);
  }
}
