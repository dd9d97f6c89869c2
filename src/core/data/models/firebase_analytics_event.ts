import { raw, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

export class FirebaseAnalyticsEvent extends record(
  { name: text(), properties: raw() },
  { equality: "identity" },
) {}
