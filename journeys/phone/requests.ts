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
  #body = new ArrayBuffer(0);

  async read(answer: Response) {
    this.#body = await answer.arrayBuffer();
    this.#answer = answer;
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
    return new Uint8Array(this.#body);
  }
  async cancelStreaming() {}
  async arrayBuffer() {
    return this.#body;
  }
  async text() {
    return new TextDecoder().decode(this.#body);
  }
}

/** What an app has sent goes on its way, also when the app has ended and hears no answer. */
export const requestClass = (hasEnded: () => boolean) =>
  class extends SharedObject {
    constructor(private readonly response: NativeResponse) {
      super();
    }

    async start(
      url: string,
      { method, headers, redirect }: RequestInit,
      body: Uint8Array<ArrayBuffer> | null,
    ) {
      try {
        await this.response.read(await fetch(url, { method, headers, redirect, body }));
      } finally {
        if (hasEnded()) await new Promise(() => {});
      }
    }

    cancel() {}
  };
