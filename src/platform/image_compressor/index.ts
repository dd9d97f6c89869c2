import { readFile } from "../files";
import { pathOf } from "../files/object_path";
import { createUuid, randomInteger } from "../ids";
import { orderJpeg } from "./order_jpeg";

/**
 * Writes an upright JPEG copy, reduced as far as it still covers 1200 x 1200, and gives its path. The
 * work is done beside the app's own.
 */
export async function compressImage(path: string): Promise<string> {
  const picture = await readFile(path);
  const jpeg = await orderJpeg({ picture, side: 1200, fit: "cover", quality: 0.85 });
  return pathOf(jpeg, `${createUuid()}-${randomInteger(100_000)}.jpeg`);
}
