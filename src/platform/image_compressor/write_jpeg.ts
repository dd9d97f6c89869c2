import { ImageManipulator, type ImageRef, SaveFormat } from "expo-image-manipulator";
import type { Size } from "./target_size";

/**
 * Has the phone write an upright JPEG copy, no larger than wanted, and gives its path. A picture on the way
 * there can fill 200 MB, which it gives back only when it is released.
 */
export async function writeJpeg(
  path: string,
  { sizeFor, quality }: { sizeFor: (original: Size) => Size; quality: number },
): Promise<string> {
  const context = ImageManipulator.manipulate(path);
  const pictures: ImageRef[] = [];
  const render = async () => {
    const picture = await context.renderAsync();
    pictures.push(picture);
    return picture;
  };
  try {
    let picture = await render();
    const size = sizeFor(picture);
    if (size.width < picture.width) {
      context.resize(size);
      picture = await render();
    }
    return (await picture.saveAsync({ compress: quality, format: SaveFormat.JPEG })).uri;
  } finally {
    for (const object of [context, ...pictures]) object.release();
  }
}
