/** A value that brings its own rule of equality. */
interface Equatable {
  equals(other: unknown): boolean;
}

/**
 * The one rule by which states, records and lists count as unchanged: values with their own rule
 * decide for themselves, plain lists, objects, maps and sets compare by entries, everything else by
 * identity.
 */
export function same(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (typeof a !== "object" || typeof b !== "object" || a === null || b === null) return false;
  if (isEquatable(a)) return a.equals(b);
  if (Object.getPrototypeOf(a) !== Object.getPrototypeOf(b)) return false;
  if (Array.isArray(a)) return sameLists(a, b as unknown[]);
  if (a instanceof Date) return a.getTime() === (b as Date).getTime();
  if (a instanceof Map) return sameMaps(a, b as Map<unknown, unknown>);
  if (a instanceof Set)
    return (
      a.size === (b as Set<unknown>).size && [...a].every((each) => (b as Set<unknown>).has(each))
    );
  if (Object.getPrototypeOf(a) === Object.prototype)
    return sameFields(a, b, Object.keys({ ...a, ...b }));
  return false;
}

export function sameFields(a: object, b: object, fields: readonly string[]): boolean {
  return fields.every((field) => same(a[field as never], b[field as never]));
}

function isEquatable(value: object): value is Equatable {
  return "equals" in value && typeof value.equals === "function";
}

function sameLists(a: readonly unknown[], b: readonly unknown[]): boolean {
  return a.length === b.length && a.every((each, index) => same(each, b[index]));
}

function sameMaps(a: Map<unknown, unknown>, b: Map<unknown, unknown>): boolean {
  return a.size === b.size && [...a].every(([key, value]) => b.has(key) && same(value, b.get(key)));
}
