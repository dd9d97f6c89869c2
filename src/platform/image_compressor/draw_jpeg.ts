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
  const bitmap = await createImageBitmap(picture, { imageOrientation: "from-image" });
  const wanted = (fit === "cover" ? coveringSize : fittingSize)(bitmap, side);
  const { width, height } = drawableSize(wanted);
  const canvas = new OffscreenCanvas(width, height);
  const context = canvas.getContext("2d")!;
  // A JPEG has no transparency: what shows through is white, not black.
  context.fillStyle = "white";
  context.fillRect(0, 0, width, height);
  context.imageSmoothingQuality = "high";
  context.drawImage(bitmap, 0, 0, width, height);
  bitmap.close();
  const jpeg = await canvas.convertToBlob({ type: "image/jpeg", quality });
  canvas.width = 0; // The canvas gives its memory back at once.
  return jpeg;
}
