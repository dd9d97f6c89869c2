import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useScreenSize } from "@/packages/zarnel_ui/screen_size";
import { type Scroll, useScroll, useScrolled } from "@/packages/zarnel_ui/scrolling/scroll";
import { material } from "@/packages/zarnel_ui/tokens/material";

/** So much of the photos stays while the user reads on. */
export const useCollapsedHeight = () => useSafeAreaInsets().top + material.appBar.height;

/** Whether half of the photos is scrolled away. */
export function useIsPastHalf(scroll: Scroll = useScroll()): boolean {
  const { width } = useScreenSize();
  return useScrolled(({ offset }) => offset >= width / 2, scroll);
}

/** Whether the photos are scrolled away but for `useCollapsedHeight`. */
export function useIsCollapsed(scroll: Scroll = useScroll()): boolean {
  const { width } = useScreenSize();
  const height = useCollapsedHeight();
  return useScrolled(({ offset }) => offset >= width - height, scroll);
}
