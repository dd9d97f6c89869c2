import { dateTime } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** Vacation mode is on while it has an end. */
export class VacationMode extends record(
  { expiresAt: dateTime().opt().lenient() },
  { equality: "identity" },
) {
  static readonly off = new VacationMode({});
}
