import { Video } from "react-native-compressor";

let running: string | undefined;

/** Writes a copy of at most 1280 x 720 and gives its path. */
export async function compressVideo(path: string): Promise<string | undefined> {
  return Video.compress(path, {
    compressionMethod: "manual",
    maxSize: 1280,
    getCancellationId: (id) => {
      running = id;
    },
  });
}

export function cancelVideoCompression(): void {
  if (running) Video.cancelCompression(running);
  running = undefined;
}
