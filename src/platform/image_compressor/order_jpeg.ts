import { isOldSafari } from "../old_safari";
import { PlatformException } from "../platform_exception";
import { drawJpeg, type JpegOrder } from "./draw_jpeg";

/** Large photos take much memory: no more are drawn at once. */
const mostDrawers = 3;
const drawers: Drawer[] = [];
let turn = 0;

/** Has a worker draw the JPEG, so that the page stays responsive. Where its code can't be had, the page draws. */
export async function orderJpeg(order: JpegOrder): Promise<Blob> {
  if (isOldSafari) return drawHere(order);
  while (drawers.length < mostDrawers) drawers.push(new Drawer());
  turn = (turn + 1) % mostDrawers;
  try {
    return await (drawers[turn] as Drawer).draw(order);
  } catch (error) {
    if (error instanceof PlatformException) return drawHere(order);
    throw error;
  }
}

let lastHere: Promise<unknown> = Promise.resolve();

/** One picture after the other, too. */
function drawHere(order: JpegOrder): Promise<Blob> {
  const jpeg = lastHere.then(() => drawJpeg(order));
  lastHere = jpeg.catch(() => {});
  return jpeg;
}

/** A worker that draws one picture after the other. */
class Drawer {
  private readonly worker = new Worker(
    new URL("./jpeg_worker", globalThis.location?.href ?? import.meta.url),
  );
  private readonly failure: Promise<never>;
  private last: Promise<unknown> = Promise.resolve();

  constructor() {
    this.failure = new Promise((_, reject) => {
      this.worker.onerror = ({ message }) => {
        drawers.splice(drawers.indexOf(this), 1);
        this.worker.terminate();
        reject(message ? new Error(message) : new PlatformException("NoWorker"));
      };
    });
    this.failure.catch(() => {}); // Whoever has ordered a picture hears of the failure.
  }

  draw(order: JpegOrder): Promise<Blob> {
    const jpeg = this.last.then(() => Promise.race([this.answer(order), this.failure]));
    this.last = jpeg.catch(() => {});
    return jpeg;
  }

  private answer(order: JpegOrder): Promise<Blob> {
    return new Promise((resolve, reject) => {
      this.worker.onmessage = ({ data }: MessageEvent<Blob | string>) => {
        if (typeof data === "string") reject(new Error(data));
        else resolve(data);
      };
      this.worker.postMessage(order);
    });
  }
}
