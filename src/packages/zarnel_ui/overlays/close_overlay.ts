import { createContext, useContext, useLayoutEffect } from "react";

export interface SurroundingOverlay {
  readonly close: (result?: unknown) => void;
  readonly keep?: (isKept: boolean) => void;
  readonly isKept?: boolean;
  /** The text with this id names the overlay for screen readers. */
  readonly titleId?: string;
}

export const SurroundingOverlay = createContext<SurroundingOverlay>({ close() {} });

/** Closes the sheet or dialog that this view stands in, with a result for whoever opened it. */
export function useCloseOverlay(): (result?: unknown) => void {
  return useContext(SurroundingOverlay).close;
}

/**
 * While something runs whose outcome has to be seen, neither a tap beside the sheet or dialog nor a drag or
 * the back button closes it.
 */
export function useKeptOpen(isKept: boolean): void {
  const { keep } = useContext(SurroundingOverlay);
  // This has to hold before the view is drawn: who sees it may press Back at once.
  useLayoutEffect(() => keep?.(isKept), [keep, isKept]);
}

/** While the sheet or dialog is kept open, a button that only closes it is disabled. */
export const useIsKeptOpen = () => useContext(SurroundingOverlay).isKept ?? false;

/** Gives the props for the text that names the sheet or dialog. */
export function useOverlayTitle() {
  const { titleId } = useContext(SurroundingOverlay);
  return { id: titleId, role: "heading", "aria-level": 2 } as const;
}
