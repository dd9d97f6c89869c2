import { asJson, fail } from "@/packages/record/field";
import { custom, mapOf, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** A reason for which a listing can be reported. */
export class ReportOption extends record(
  { reason: text(), label: text() },
  { equality: "identity" },
) {}

/** The server sends all reasons as the entries of the list's first object. */
const reasons = () =>
  custom((options) => {
    const first = Array.isArray(options) ? options[0] : fail("list", options);
    return Object.entries(mapOf(text()).kind.read(asJson(first))).map(
      ([reason, label]) => new ReportOption({ reason, label }),
    );
  });

export class ReportOptions extends record(
  { options: reasons().at("reasons.options") },
  { equality: "identity" },
) {}
