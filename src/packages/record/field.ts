import { FormatException } from "./format_exception";

export type Json = Readonly<Record<string, unknown>>;

/** Reads one kind of value from JSON, and writes it back. */
export interface Kind<T> {
  read(value: unknown): T;
  write(value: T): unknown;
  /** Some values say that there is none, like null. */
  isNone?(value: unknown): boolean;
}

/**
 * One field of a record: where its value stands in the JSON object, how it is read, and what counts
 * when it is missing. A missing key and null are the same.
 */
export class Field<T, MayMiss extends boolean = false> {
  /** Only the types need this: it tells whether the value may be left out. */
  readonly mayMiss?: MayMiss;

  constructor(
    readonly kind: Kind<T>,
    readonly keys: readonly string[] = [],
    readonly path: readonly string[] = [],
    readonly missing?: (json: Json) => T,
  ) {}

  /** Another key than the field's own name in snake_case; of several, the first one present counts. */
  key(...keys: string[]): Field<T, MayMiss> {
    return new Field(this.kind, keys, this.path, this.missing);
  }

  /** Reads a value inside nested objects: `at("two_factor_auth.is_setup")`. */
  at(path: string): Field<T, MayMiss> {
    const steps = path.split(".");
    return new Field(this.kind, steps.slice(-1), steps.slice(0, -1), this.missing);
  }

  /** The value may be missing. One of the wrong kind still fails. */
  opt(): Field<T | undefined, true> {
    return new Field<T | undefined, true>(
      this.kind as Kind<T | undefined>,
      this.keys,
      this.path,
      () => undefined,
    );
  }

  /** Takes this when the value is missing. */
  or<Other = T>(value: Other | ((json: Json) => Other)): Field<T | Other, true> {
    const missing = typeof value === "function" ? (value as (json: Json) => Other) : () => value;
    return new Field<T | Other, true>(this.kind as Kind<T | Other>, this.keys, this.path, missing);
  }

  /** A value that can't be read counts as missing. */
  lenient(): Field<T, MayMiss> {
    const { kind, missing } = this;
    const read = (value: unknown) => {
      try {
        return kind.read(value);
      } catch (error) {
        if (missing) return missing({});
        throw error;
      }
    };
    return new Field({ read, write: kind.write }, this.keys, this.path, missing);
  }
}

export function fail(expected: string, value: unknown): never {
  const found = value === null ? "null" : Array.isArray(value) ? "list" : typeof value;
  throw new FormatException(`expected ${expected}, found ${found}`);
}

export function asJson(value: unknown): Json {
  if (typeof value !== "object" || value === null || Array.isArray(value))
    return fail("object", value);
  return value as Json;
}

/** Names the place of a reader's failure, from the outside in. */
export function within<T>(place: string, read: () => T): T {
  try {
    return read();
  } catch (error) {
    if (error instanceof FormatException) error.message = `${place}: ${error.message}`;
    throw error;
  }
}
