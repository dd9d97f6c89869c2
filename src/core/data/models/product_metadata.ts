import { asJson } from "@/packages/record/field";
import { list, oneOf, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** One attribute of a listing: its brand, its size, its extras. */
export class ProductMetadata extends record(
  {
    label: text().opt(),
    /** Only a "simple" attribute has it. */
    value: text().opt(),
    /** A "multi" attribute has them. It may come with a single value instead. */
    values: list(text()).opt(),
    type: oneOf(["simple", "multi"], { unknown: "multi" }).or("multi"),
  },
  { equality: "identity" },
) {
  static override fromJson<T>(this: new (given: never) => T, json: unknown): T {
    const { value, values, ...rest } = asJson(json);
    const several = values ?? (value === undefined || value === null ? undefined : [value]);
    const own = rest.type === "simple" ? { value } : { values: several };
    return super.fromJson({ ...rest, ...own }) as T;
  }
}
