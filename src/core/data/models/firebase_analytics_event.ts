import { raw, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** An event that the server asks the app to log. */
export class FirebaseAnalyticsEvent extends record(
  { name: text(), properties: raw() },
  { equality: "identity" },
) {}
