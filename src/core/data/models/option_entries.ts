import { asJson, fail } from "@/packages/record/field";
import { custom, text } from "@/packages/record/kinds";
import { entriesOf } from "@/packages/record/ordered_json";

/**
 * The server sends options as the members of a list's first object, in the order in which to show them. The
 * request has to be `ordered`.
 */
export const optionEntries = <T>(toOption: (key: string, label: string) => T) =>
  custom((options): readonly T[] => {
    const first = Array.isArray(options) ? options[0] : fail("list", options);
    return entriesOf(asJson(first)).map(([key, label]) => toOption(key, text().kind.read(label)));
  });
