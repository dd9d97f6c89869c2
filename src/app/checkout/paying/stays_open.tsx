import { useOwnBack } from "@/app/routing/use_page";

/** While a payment is under way nobody leaves: what became of it would go unnoticed. */
export function StaysOpen() {
  useOwnBack(() => {});
  return null;
}
