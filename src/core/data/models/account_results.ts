import { bool, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { Place } from "./place";

/** The place that the server stored for a changed profile, if there is one. */
export class UserDetailsResult extends record(
  { place: of(() => Place).opt() },
  { equality: "identity" },
) {}

export class PostFeedbackResult extends record({ success: bool(), message: text().opt() }) {}
