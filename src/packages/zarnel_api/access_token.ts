import { Subject } from "rxjs";
import type { RemoteRequest } from "./remote_request";

export interface RefusedRequest {
  readonly request: RemoteRequest;
  /** The time of sending, by `performance.now()`. */
  readonly sentAt: number;
}

/** The token outlives the process there. */
export interface TokenStorage {
  read(): Promise<string | undefined>;
  write(token: string): Promise<void>;
  delete(): Promise<void>;
}

/**
 * The bearer token that all clients sign their requests with. A failure of the storage is not
 * remembered: whoever asks next has it read again.
 */
export class AccessToken {
  /** Requests that the server refused although this token signed them. */
  readonly refusals = new Subject<RefusedRequest>();
  private value: Promise<string | undefined> | undefined;
  private queue: Promise<unknown> = Promise.resolve();

  constructor(private readonly storage: TokenStorage) {}

  get(): Promise<string | undefined> {
    return this.value ?? this.keep(() => this.storage.read());
  }

  async set(token: string | undefined): Promise<void> {
    if (!token) return this.clear();
    await this.keep(() => this.storage.write(token).then(() => token));
  }

  async clear(): Promise<void> {
    await this.keep(() => this.storage.delete().then(() => undefined));
  }

  /** Whoever signed a request with a token since replaced has learnt nothing of the present one. */
  async refuse(token: string, refusal: RefusedRequest): Promise<void> {
    const present = await this.get().catch(() => undefined);
    if (present === token) this.refusals.next(refusal);
  }

  /** The storage does one thing after the other. Whoever asks meanwhile gets what it ends with. */
  private keep(step: () => Promise<string | undefined>): Promise<string | undefined> {
    const value = this.queue.then(step);
    this.value = value;
    this.queue = value.catch(() => {
      if (this.value === value) this.value = undefined;
    });
    return value;
  }
}
