import { useEffect, useState } from "react";
import { loadPicture } from "@/app/common/pictures/network_picture";
import type { Asset } from "@/core/data/media/asset";

/** The path of what a tile shows: the copy that is sent. The page would stand still for the large photos. */
export function usePreview(photo: Asset): string | undefined {
  const [path, setPath] = useState<string>();
  useEffect(() => {
    const show = async () => {
      const copy = await photo.compressedPath();
      await loadPicture(copy);
      setPath(copy);
    };
    show().catch(() => {}); // the upload tells what is wrong with it
  }, [photo]);
  return path;
}
