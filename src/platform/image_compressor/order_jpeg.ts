import type { JpegOrder } from "./draw_jpeg";

/** Has a worker draw the JPEG, so that the page stays responsive. */
export function orderJpeg(order: JpegOrder): Promise<Blob> {
  const worker = new Worker(new URL("./jpeg_worker", import.meta.url));
  return new Promise<Blob>((resolve, reject) => {
    worker.onmessage = ({ data }: MessageEvent<Blob | string>) => {
      if (typeof data === "string") reject(new Error(data));
      else resolve(data);
    };
    worker.onerror = ({ message }) => reject(new Error(message));
    worker.postMessage(order);
  }).finally(() => worker.terminate());
}
