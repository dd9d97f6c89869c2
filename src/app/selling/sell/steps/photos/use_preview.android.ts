import type { Asset } from "@/core/data/media/asset";

/** The phone decodes a photo in the size in which it shows. */
export const usePreview = (photo: Asset): string => photo.path;
