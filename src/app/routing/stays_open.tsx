import { useOwnBack } from "./use_page";

/**
 * Back does nothing: while something is under way, what became of it would go unnoticed; after it, what lies
 * below may be out of date.
 */
export function StaysOpen() {
  useOwnBack(() => {});
  return null;
}
