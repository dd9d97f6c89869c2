import { useFlashListContext } from "@shopify/flash-list";
import { useCallback } from "react";
import type { View } from "react-native";

/** How to scroll the list around a view just as far as the view's lower edge needs. */
export function useBringIntoView(): (view: View | null) => void {
  const context = useFlashListContext();
  return useCallback(
    (view) => {
      const list = context?.getRef();
      const scrollView = context?.getScrollViewRef() as { getInnerViewRef(): View } | null;
      const content = scrollView?.getInnerViewRef();
      if (!view || !list || !content || list.props.horizontal) return;
      view.measureLayout(content, (_x, y, _width, height) => {
        const offset = y + height - list.getWindowSize().height;
        if (offset > list.getAbsoluteLastScrollOffset()) {
          list.scrollToOffset({ offset, animated: true });
        }
      });
    },
    [context],
  );
}
