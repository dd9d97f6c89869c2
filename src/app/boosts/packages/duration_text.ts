import type { Package } from "@/core/data/models/boosts";
import { lookupPlural } from "@/packages/localization/localization";

/** How long a package lasts: weeks where they are whole, else days. */
export function durationText({ duration }: Pick<Package, "duration">): string {
  const isInWeeks = duration > 0 && duration % 7 === 0;
  return isInWeeks ? lookupPlural("date_weeks", duration / 7) : lookupPlural("date_days", duration);
}
