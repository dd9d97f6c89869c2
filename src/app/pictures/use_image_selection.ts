import { useEffect, useRef, useState } from "react";
import { ImageSelection } from "./image_selection";

export function useImageSelection(): ImageSelection {
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  const [selection] = useState(() => new ImageSelection(() => isOpen.current));
  return selection;
}
