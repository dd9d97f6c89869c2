import { asJson, type Json } from "@/packages/record/field";

/** Follows a dotted path ("error.order") through nested objects; none as soon as a step is missing. */
export function checkedInnerMap(json: Json | undefined, path: string): Json | undefined {
  return path.split(".").reduce<Json | undefined>((outer, key) => {
    const inner = outer?.[key];
    return inner === undefined || inner === null ? undefined : asJson(inner);
  }, json);
}
