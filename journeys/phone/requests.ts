/** What Expo's native classes have in common. */
export class SharedObject {
  addListener = () => ({ remove() {} });
  removeListener() {}
  removeAllListeners() {}
  emit() {}
  release() {}
}

/** The app's own class of answers stands on this one, and has methods of the same names. */
export class NativeResponse extends SharedObject {
  #answer = Response.error();
  #body: Promise<ArrayBuffer> = Promise.resolve(new ArrayBuffer(0));

  take(answer: Response, body: Promise<ArrayBuffer>) {
    this.#answer = answer;
    this.#body = body;
  }

  get status() {
    return this.#answer.status;
  }
  get statusText() {
    return this.#answer.statusText;
  }
  get url() {
    return this.#answer.url;
  }
  get redirected() {
    return this.#answer.redirected;
  }
  get _rawHeaders() {
    return [...this.#answer.headers];
  }

  async startStreaming() {
    return new Uint8Array(await this.#body);
  }
  async cancelStreaming() {}
  async arrayBuffer() {
    return this.#body;
  }
  async text() {
    return new TextDecoder().decode(await this.#body);
  }
}

/** When the connection breaks off, or the app gives up, the part that came passes for all. */
async function readAll({ body }: Response): Promise<ArrayBuffer> {
  const parts: Uint8Array<ArrayBuffer>[] = [];
  try {
    for await (const part of body ?? []) parts.push(part);
  } catch {}
  return new Blob(parts).arrayBuffer();
}

/** What an app has sent goes on its way, also when the app has ended and hears no answer. */
export const requestClass = (hasEnded: () => boolean) => {
  const whileAlive = <Answer>(answering: Promise<Answer>) =>
    answering.finally(() => hasEnded() && new Promise(() => {}));

  return class extends SharedObject {
    private readonly end = new AbortController();

    constructor(private readonly response: NativeResponse) {
      super();
    }

    async start(
      url: string,
      { method, headers, redirect, credentials }: RequestInit,
      body: Uint8Array<ArrayBuffer> | null,
    ) {
      // Android has the cookies of everybody who has used the app.
      if (credentials !== "omit") throw new Error(`${url} would get somebody else's cookies`);
      const { signal } = this.end;
      const answer = await whileAlive(fetch(url, { method, headers, redirect, body, signal }));
      this.response.take(answer, whileAlive(readAll(answer)));
    }

    cancel() {
      this.end.abort();
    }
  };
};
