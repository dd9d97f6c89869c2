import { coveringSize } from "./target_size";
import { writeJpeg } from "./write_jpeg";

/**
 * Writes an upright JPEG copy, reduced as far as it still covers 1200 x 1200, and gives its path. The
 * work is done beside the app's own.
 */
export const compressImage = (path: string): Promise<string> =>
  writeJpeg(path, { sizeFor: (original) => coveringSize(original, 1200), quality: 0.85 });
