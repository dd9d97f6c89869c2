import type { View } from "react-native";

/** How to scroll the vertical area around a view just as far as the view's lower edge needs. */
export function useBringIntoView(): (view: View | null) => void {
  return bringIntoView;
}

function bringIntoView(view: View | null): void {
  const element = view as unknown as HTMLElement | null;
  const area = scrollAreaAround(element);
  if (!element || !area) return;
  const hidden = element.getBoundingClientRect().bottom - area.getBoundingClientRect().bottom;
  if (hidden > 0) area.scrollBy({ top: hidden, behavior: "smooth" });
}

/** None when the nearest area scrolls sideways. */
function scrollAreaAround(element: HTMLElement | null): HTMLElement | undefined {
  for (let area = element?.parentElement; area; area = area.parentElement) {
    const { overflowX, overflowY } = getComputedStyle(area);
    if (/auto|scroll/.test(overflowY)) return area;
    if (/auto|scroll/.test(overflowX)) return;
  }
}
