import { readFile } from "@/platform/files";

interface VideoUpload {
  readonly path: string;
  readonly url: string;
  readonly headers: Readonly<Record<string, string>>;
  /** Hears the percentage sent and about how many seconds are left. */
  readonly onProgress?: (percentage: number, secondsLeft: number) => void;
}

/** Sends a video in pieces, so that a short loss of the connection costs no more than one of them. */
export class MediaUploadClient {
  private pause: (() => Promise<void>) | undefined;

  /** Whether the whole video was sent; false when the upload was paused. */
  async uploadVideo({ path, url, headers, onProgress }: VideoUpload): Promise<boolean> {
    const { Upload } = await import("tus-js-client");
    const video = await readFile(path);
    const start = Date.now();
    return new Promise((resolve, reject) => {
      const upload = new Upload(video, {
        endpoint: url,
        headers: { ...headers },
        metadata: { filename: path.slice(path.lastIndexOf("/") + 1) },
        chunkSize: 524_288,
        retryDelays: [5_000, 5_000, 5_000],
        storeFingerprintForResuming: false,
        onChunkComplete: (_, sent, total) => {
          const left = ((Date.now() - start) / sent) * ((total ?? sent) - sent);
          const percentage = Math.round((sent / (total ?? sent)) * 10_000) / 100;
          onProgress?.(percentage, Math.max(0, Math.round(left / 1000)));
        },
        onSuccess: () => resolve(true),
        onError: reject,
      });
      this.pause = async () => {
        await upload.abort();
        resolve(false);
      };
      upload.start();
    });
  }

  async pauseVideo(): Promise<true> {
    try {
      await this.pause?.();
      return true;
    } catch (cause) {
      throw new Error("Error pausing upload", { cause });
    }
  }
}
