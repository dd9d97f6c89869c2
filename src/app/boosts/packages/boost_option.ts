import type { PackageTypes } from "@/core/data/models/package_types";

/** What stands for a package beside its duration. */
export const BoostOption: Readonly<Record<PackageTypes, string>> = {
  "3_days": "",
  "7_days": "",
  "7_days_v2": "",
  "14_days_v2": "",
  "15_days": "",
  "28_days_v2": "",
  free: "",
  weeks_1: "😎",
  weeks_2: "🚀",
  weeks_3: "🔥",
  weeks_4: "🙌",
  weeks_5: "🧡",
  weeks_6: "💎",
  weeks_7: "📈",
  weeks_8: "🤩",
};
