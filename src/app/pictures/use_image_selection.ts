import { useEffect, useRef, useState } from "react";
import { prepareCompressor } from "@/platform/image_compressor";
import { ImageSelection } from "./image_selection";

export function useImageSelection(): ImageSelection {
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    prepareCompressor();
    return () => {
      isOpen.current = false;
    };
  }, []);
  const [selection] = useState(() => new ImageSelection(() => isOpen.current));
  return selection;
}
