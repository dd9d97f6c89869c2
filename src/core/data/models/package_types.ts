import { oneOf } from "@/packages/record/kinds";

/** The boosts on sale. How long one lasts is said by the package itself. */
export const PackageTypes = {
  weeks1: "weeks_1",
  weeks2: "weeks_2",
  weeks3: "weeks_3",
  weeks4: "weeks_4",
  weeks5: "weeks_5",
  weeks6: "weeks_6",
  weeks7: "weeks_7",
  weeks8: "weeks_8",
  days3: "3_days",
  days7: "7_days",
  days7v2: "7_days_v2",
  days14: "14_days_v2",
  days15: "15_days",
  days28: "28_days_v2",
  free: "free",
} as const;
export type PackageTypes = (typeof PackageTypes)[keyof typeof PackageTypes];

export const packageType = () => oneOf(Object.values(PackageTypes));
