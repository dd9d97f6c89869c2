/**
 * Writes a copy of at most 1280 x 720 and gives its path. Nothing where videos are not compressed: a
 * browser records small ones to begin with.
 */
export async function compressVideo(_path: string): Promise<string | undefined> {
  return undefined;
}

export function cancelVideoCompression(): void {}
