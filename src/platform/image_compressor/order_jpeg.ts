import { PlatformException } from "../platform_exception";
import type { JpegOrder } from "./draw_jpeg";

/** Large photos take much memory: no more are drawn at once than there are lanes. */
const lanes: Promise<unknown>[] = Array(3).fill(Promise.resolve());
let lane = 0;

/**
 * Has a worker draw the JPEG, so that the page stays responsive. A `PlatformException` says nothing about
 * the picture: the worker's own code couldn't be loaded.
 */
export function orderJpeg(order: JpegOrder): Promise<Blob> {
  lane = (lane + 1) % lanes.length;
  const jpeg = Promise.resolve(lanes[lane]).then(() => drawInWorker(order));
  lanes[lane] = jpeg.catch(() => {});
  return jpeg;
}

function drawInWorker(order: JpegOrder): Promise<Blob> {
  const worker = new Worker(new URL("./jpeg_worker", location.href));
  return new Promise<Blob>((resolve, reject) => {
    worker.onmessage = ({ data }: MessageEvent<Blob | string>) => {
      if (typeof data === "string") reject(new Error(data));
      else resolve(data);
    };
    worker.onerror = ({ message }) =>
      reject(message ? new Error(message) : new PlatformException("NoWorker"));
    worker.postMessage(order);
  }).finally(() => worker.terminate());
}
