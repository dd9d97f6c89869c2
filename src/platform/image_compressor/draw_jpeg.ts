import { isOldSafari } from "../old_safari";
import { coveringSize, drawableSize, fittingSize } from "./target_size";

export interface JpegOrder {
  picture: Blob;
  /** The result covers a square of this side, or fits into it. */
  side: number;
  fit: "cover" | "contain";
  /** From 0 to 1. */
  quality: number;
}

/** Gives the picture as a JPEG, turned upright. */
export async function drawJpeg({ picture, side, fit, quality }: JpegOrder): Promise<Blob> {
  // All browsers turn it by themselves. Safari before 17.2 refuses the option that asks for it.
  const bitmap = await createImageBitmap(picture);
  const wanted = (fit === "cover" ? coveringSize : fittingSize)(bitmap, side);
  const { width, height } = drawableSize(wanted);
  const canvas = createCanvas(width, height);
  const context = canvas.getContext("2d") as OffscreenCanvasRenderingContext2D;
  // A JPEG has no transparency: what shows through is white, not black.
  context.fillStyle = "white";
  context.fillRect(0, 0, width, height);
  context.imageSmoothingQuality = "high";
  context.drawImage(bitmap, 0, 0, width, height);
  bitmap.close();
  const jpeg = await jpegOf(canvas, quality);
  canvas.width = 0; // The canvas gives its memory back at once.
  return jpeg;
}

const createCanvas = (width: number, height: number) =>
  isOldSafari
    ? Object.assign(document.createElement("canvas"), { width, height })
    : new OffscreenCanvas(width, height);

function jpegOf(canvas: OffscreenCanvas | HTMLCanvasElement, quality: number): Promise<Blob> {
  const type = "image/jpeg";
  if ("convertToBlob" in canvas) return canvas.convertToBlob({ type, quality });
  return new Promise((resolve, reject) => {
    const take = (jpeg: Blob | null) => (jpeg ? resolve(jpeg) : reject(new Error("No JPEG")));
    canvas.toBlob(take, type, quality);
  });
}
