import type { RemoteFileClient } from "@/packages/zarnel_api/remote_client";
import { readFile } from "@/platform/files";
import { ResumableUpload } from "./resumable_upload";

interface VideoUpload {
  readonly path: string;
  readonly url: string;
  readonly headers: Readonly<Record<string, string>>;
  /** Gets the percentage sent and about how many seconds are left. */
  readonly onProgress?: (percentage: number, secondsLeft: number) => void;
}

/** Sends a video in pieces, so that a short loss of the connection costs no more than one of them. */
export class MediaUploadClient {
  private running = new AbortController();

  constructor(private readonly client: RemoteFileClient) {}

  /** Whether the whole video was sent; false when the upload was paused. */
  async uploadVideo({ path, url, headers, onProgress }: VideoUpload): Promise<boolean> {
    this.running = new AbortController();
    const { signal } = this.running;
    const video = await readFile(path);
    const name = path.slice(path.lastIndexOf("/") + 1);
    const start = performance.now();
    try {
      await new ResumableUpload(this.client, headers, signal).send(url, video, name, (sent) => {
        const secondsLeft = ((performance.now() - start) / 1000 / sent) * (video.size - sent);
        onProgress?.(Math.round((sent / video.size) * 10_000) / 100, Math.round(secondsLeft));
      });
      return true;
    } catch (error) {
      if (signal.aborted) return false;
      throw error;
    }
  }

  async pauseVideo(): Promise<true> {
    this.running.abort();
    return true;
  }
}
