import { asJson, fail } from "@/packages/record/field";
import { custom, text } from "@/packages/record/kinds";
import { entriesOf } from "@/packages/record/ordered_json";
import { record } from "@/packages/record/record";

/** A reason for which a listing can be reported. */
export class ReportOption extends record(
  { reason: text(), label: text() },
  { equality: "identity" },
) {}

/** The server sends all reasons as the members of the list's first object, in the order to show them. */
const reasons = () =>
  custom((options) => {
    const first = Array.isArray(options) ? options[0] : fail("list", options);
    return entriesOf(asJson(first)).map(
      ([reason, label]) => new ReportOption({ reason, label: text().kind.read(label) }),
    );
  });

export class ReportOptions extends record(
  { options: reasons().at("reasons.options") },
  { equality: "identity" },
) {}
