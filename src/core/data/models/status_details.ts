import { bool, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { word } from "@/packages/record/word";
import type { ListingStatus } from "./listing_status";

/** Where a listing stands with its owner and the moderators. */
export class StatusDetails extends record({
  /** The owner has to act. The next edit goes to review. */
  pendingUserAction: bool().or(false),
  status: word<ListingStatus>().opt(),
  reason: text().opt(),
  reasonLabel: text().opt(),
  resolution: text().opt(),
  comment: text().opt(),
}) {}
