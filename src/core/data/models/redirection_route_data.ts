import { raw, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** A page to open once the app has changed to another country's site. */
export class RedirectionRouteData extends record(
  { redirectionRoute: text().key("redirectionRoute"), arguments: raw() },
  { equality: "identity" },
) {}
