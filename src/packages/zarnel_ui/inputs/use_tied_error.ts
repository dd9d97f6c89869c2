import { useId } from "react";

/**
 * Screen readers say the error with its field: `field` are props for the view that has the focus, `text` for the
 * one that shows the error. An empty error marks the field without a word.
 */
export function useTiedError(error: string | undefined) {
  const id = useId();
  const field: object = {
    "aria-invalid": error !== undefined,
    "aria-describedby": error ? id : undefined,
    accessibilityHint: error,
  };
  return { field, text: { id } };
}
