import { createContext, useContext } from "react";

export interface SurroundingOverlay {
  readonly close: (result?: unknown) => void;
  /** The text with this id names the overlay for screen readers. */
  readonly titleId?: string;
}

export const SurroundingOverlay = createContext<SurroundingOverlay>({ close() {} });

/** Closes the sheet or dialog that this view stands in, with a result for whoever opened it. */
export function useCloseOverlay(): (result?: unknown) => void {
  return useContext(SurroundingOverlay).close;
}

/** Props for the text that names the sheet or dialog. */
export function useOverlayTitle() {
  const { titleId } = useContext(SurroundingOverlay);
  return { id: titleId, role: "heading", "aria-level": 2 } as const;
}
