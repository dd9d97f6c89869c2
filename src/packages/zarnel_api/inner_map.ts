import { asJson, type Json } from "@/packages/record/field";

/** Follows a dotted path ("error.order") through nested objects. Undefined as soon as a step is missing. */
export function checkedInnerMap(json: Json | undefined, path: string): Json | undefined {
  return path.split(".").reduce<Json | undefined>((outer, key) => {
    const inner = outer?.[key];
    return inner === undefined || inner === null ? undefined : asJson(inner);
  }, json);
}

/**
 * The list at the end of such a path. An object without members comes as an empty list, and is one here
 * too, whatever should have been in it.
 */
export function checkedInnerList(json: unknown, path: string): unknown {
  return path.split(".").reduce<unknown>((outer, key) => {
    const isObject = typeof outer === "object" && outer !== null && !Array.isArray(outer);
    return isObject ? (outer as Json)[key] : outer;
  }, json);
}
