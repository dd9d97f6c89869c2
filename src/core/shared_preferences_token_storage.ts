import type { TokenStorage } from "@/packages/zarnel_api/token_storage";
import { preferences } from "@/platform/preferences";
import { deleteSecret, readSecret, writeSecret } from "@/platform/secure_store";

const key = "token";

/** Keeps the bearer token in the device's vault. Earlier versions kept it in the plain preferences. */
export class SharedPreferencesTokenStorage implements TokenStorage {
  async read(): Promise<string | undefined> {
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
  }

  async delete(): Promise<void> {
    preferences.delete(key);
    await deleteSecret(key);
  }
}
