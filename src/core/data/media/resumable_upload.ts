import { ApiException } from "@/packages/zarnel_api/api_exception";
import type { RemoteFileClient } from "@/packages/zarnel_api/remote_client";
import type { RemoteResponse } from "@/packages/zarnel_api/remote_response";

type Headers = Readonly<Record<string, string>>;

const pieceSize = 524_288;
const retries = 3;
const pause = 5_000;

/** The server speaks tus 1.0.0. */
export class ResumableUpload {
  private address = "";

  constructor(
    private readonly client: RemoteFileClient,
    private readonly headers: Headers,
    private readonly signal: AbortSignal,
  ) {}

  async send(url: string, file: Blob, name: string, onPiece: (sent: number) => void) {
    this.address = await this.persistently(() => this.create(url, file.size, name));
    let sent = await this.persistently(() => this.offset());
    while (sent < file.size) {
      sent = await this.persistently(async (isRetry) => {
        // The server may have got a piece although its answer was lost.
        const start = isRetry ? await this.offset() : sent;
        return start < file.size ? this.add(file.slice(start, start + pieceSize), start) : start;
      });
      onPiece(sent);
    }
  }

  private async create(url: string, size: number, name: string): Promise<string> {
    const filename = btoa(String.fromCharCode(...new TextEncoder().encode(name)));
    const about = { "upload-length": String(size), "upload-metadata": `filename ${filename}` };
    const { headers } = await this.request("POST", url, about);
    const location = headers.get("location");
    if (!location) throw new Error("The server didn't say where the upload goes");
    return new URL(location, url).href;
  }

  private async offset(): Promise<number> {
    return offsetIn(await this.request("HEAD", this.address));
  }

  private async add(piece: Blob, start: number): Promise<number> {
    const type = "application/offset+octet-stream";
    const about = { "upload-offset": String(start), "content-type": type };
    const end = offsetIn(await this.request("PATCH", this.address, about, piece));
    if (end !== start + piece.size) throw new Error("The server lost a part of the upload");
    return end;
  }

  private request(method: string, url: string, headers: Headers = {}, content?: Blob) {
    return this.client.exchange({
      method,
      url,
      headers: { ...this.headers, "tus-resumable": "1.0.0", ...headers },
      content,
      signal: this.signal,
      timeout: 60_000,
    });
  }

  private async persistently<T>(step: (isRetry: boolean) => Promise<T>): Promise<T> {
    for (let attempt = 0; ; attempt++) {
      try {
        return await step(attempt > 0);
      } catch (error) {
        if (attempt === retries || this.signal.aborted || isFinal(error)) throw error;
        await this.rest();
      }
    }
  }

  private rest(): Promise<void> {
    return new Promise((resolve) => {
      setTimeout(resolve, pause);
      this.signal.addEventListener("abort", () => resolve());
    });
  }
}

function offsetIn({ headers }: RemoteResponse): number {
  const offset = headers.get("upload-offset");
  if (!offset || !/^\d+$/.test(offset)) throw new Error("The server didn't say how much it has");
  return Number(offset);
}

/**
 * The host refuses by status alone, often without a word. It will say the same again, unless somebody else
 * is writing at the moment.
 */
function isFinal(error: unknown): boolean {
  const status = error instanceof ApiException ? (error.response?.status ?? 0) : 0;
  return status >= 400 && status < 500 && status !== 409 && status !== 423;
}
