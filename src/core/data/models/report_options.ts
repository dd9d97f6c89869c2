import { text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { optionEntries } from "./option_entries";

export class ReportOption extends record(
  { reason: text(), label: text() },
  { equality: "identity" },
) {}

const reasons = () => optionEntries((reason, label) => new ReportOption({ reason, label }));

export class ReportOptions extends record(
  { options: reasons().at("reasons.options") },
  { equality: "identity" },
) {}
