/** Where the bearer token outlives the clients. */
export interface TokenStorage {
  read(): Promise<string | undefined>;
  write(token: string): Promise<void>;
  delete(): Promise<void>;
}

/**
 * Keeps the token in a field, so it lasts only as long as the instance; `read` gives undefined
 * until a `write`.
 */
export class MemoryTokenStorage implements TokenStorage {
  private token: string | undefined;

  async read() {
    return this.token;
  }

  async write(token: string) {
    this.token = token;
  }

  async delete() {
    this.token = undefined;
  }
}
