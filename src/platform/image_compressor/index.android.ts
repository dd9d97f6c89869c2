import { ImageManipulator, SaveFormat } from "expo-image-manipulator";
import { coveringSize } from "./target_size";

/**
 * Writes an upright JPEG copy, reduced as far as it still covers 1200 x 1200, and gives its path. The
 * work is done beside the app's own.
 */
export async function compressImage(path: string): Promise<string> {
  const original = await ImageManipulator.manipulate(path).renderAsync();
  const size = coveringSize(original, 1200);
  const picture =
    size.width < original.width
      ? await ImageManipulator.manipulate(original).resize(size).renderAsync()
      : original;
  const copy = await picture.saveAsync({ compress: 0.85, format: SaveFormat.JPEG });
  return copy.uri;
}
