import { getVideoMetaData, Video } from "react-native-compressor";
import { deleteFile } from "../files";

/**
 * So many bits a second make half a minute about 11 MB. Phones write several times as many, and of a film in this size
 * react-native-compressor 1.16 would keep four fifths.
 */
const bitrate = 3_000_000;

let running: string | undefined;

/** Writes a copy of at most 1280 x 720 and gives its path. */
export async function compressVideo(path: string): Promise<string | undefined> {
  const copy = await Video.compress(path, {
    compressionMethod: "manual",
    maxSize: 1280,
    bitrate,
    getCancellationId: (id) => {
      running = id;
    },
  });
  try {
    // On a phone that can't write films in this size, react-native-compressor 1.16 leaves the mere beginning of
    // one, and calls it a success. When it is updated, see whether it fails by itself.
    await getVideoMetaData(copy);
  } catch (error) {
    await deleteFile(copy);
    throw error;
  }
  return copy;
}

export function cancelVideoCompression(): void {
  if (running) Video.cancelCompression(running);
  running = undefined;
}
