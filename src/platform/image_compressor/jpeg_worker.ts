import { drawJpeg, type JpegOrder } from "./draw_jpeg";

addEventListener("message", async ({ data }: MessageEvent<JpegOrder>) => {
  postMessage(await drawJpeg(data).catch((error: unknown) => String(error)));
});
