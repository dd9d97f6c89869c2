import { t } from "@/app/common/t";
import { PackageTypes } from "@/core/data/models/package_types";
import { lookupPlural } from "@/packages/localization/localization";
import { BoostOption } from "../packages/boost_option";

/** An order doesn't say how long its package lasts, so its type has to tell. */
export function packageLabel(packageType: PackageTypes): string {
  if (packageType === PackageTypes.free) return t("free_capital_first");
  const count = Number(/\d+/.exec(packageType)?.[0]);
  if (!packageType.startsWith("weeks")) return lookupPlural("date_days", count);
  return `${lookupPlural("date_weeks", count)} ${t("the_boost")} ${BoostOption[packageType]}`;
}
