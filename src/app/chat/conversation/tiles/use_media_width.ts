import { useScreenSize } from "@/packages/zarnel_ui/screen_size";

/** Pictures and films take half of the room beside the avatar. */
export const useMediaWidth = () => Math.min(320, Math.round((useScreenSize().width - 100) / 2));
