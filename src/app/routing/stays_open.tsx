import { useOwnBack } from "./use_page";

/** While something is under way nobody leaves: what became of it would go unnoticed. */
export function StaysOpen() {
  useOwnBack(() => {});
  return null;
}
