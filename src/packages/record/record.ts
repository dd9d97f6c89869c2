import type { Changes } from "@/packages/equality/changes";
import { sameFields } from "@/packages/equality/same";
import { asJson, type Field, type Json, within } from "./field";
import { FormatException } from "./format_exception";

// biome-ignore lint/suspicious/noExplicitAny: fields of any type
type Fields = Readonly<Record<string, Field<any, boolean>>>;

type ValueOf<F> = F extends Field<infer T, boolean> ? T : never;
type MayMiss<F extends Fields> = {
  [K in keyof F]: F[K] extends Field<infer _, true> ? K : never;
}[keyof F];

type Values<F extends Fields> = { readonly [K in keyof F]: ValueOf<F[K]> };

/** What a record is made from: a field with a default may be left out. */
type Given<F extends Fields> = Omit<Values<F>, MayMiss<F>> & Partial<Pick<Values<F>, MayMiss<F>>>;

interface RecordMethods<F extends Fields> {
  copyWith<Given>(changes: Given & Changes<Values<F>, Given>): this;
  equals(other: unknown): boolean;
  toJson(): Json;
}

interface RecordClass<F extends Fields> {
  new (given: Given<F>): Values<F> & RecordMethods<F>;
  readonly fields: F;
  // biome-ignore lint/suspicious/noExplicitAny: the class it is called on
  fromJson<T>(this: new (given: any) => T, json: unknown): T;
}

/** Takes changes of a record and hands them on to its `copyWith`: `Update<typeof Followers>`. */
export type Update<Class extends { readonly fields: Fields }> = <Given>(
  changes: Given & Changes<Values<Class["fields"]>, Given>,
) => void;

interface RecordOptions<F extends Fields> {
  /** These fields decide whether two records are equal. Without the option all of them do. */
  equality?: readonly (keyof F & string)[] | "identity";
  /** These fields are written to JSON. Without the option all of them are. */
  written?: readonly (keyof F & string)[];
  /** These fields must be readable but are not kept. */
  checked?: Fields;
}

/**
 * Makes the base class of an immutable record from one list of fields:
 *
 *     class Followers extends record({ count: int(), countLabel: text() }) {
 *       get isEmpty() { return this.count === 0; }
 *     }
 *
 * The JSON key of a field is its name in snake_case unless it says otherwise. Don't declare the
 * fields again in the class body: the declaration would overwrite them.
 */
export function record<const F extends Fields>(
  fields: F,
  options: RecordOptions<F> = {},
): RecordClass<F> {
  return define(Object as never, fields, options);
}

/** Makes a record that has all fields and getters of another one, and more. */
export function extendRecord<P extends Fields, I, const F extends Fields>(
  Parent: (new (given: Given<P>) => I) & { readonly fields: P },
  fields: F,
  options: RecordOptions<P & F> = {},
): (new (
  given: Given<P & F>,
) => Omit<I, keyof RecordMethods<P>> & Values<F> & RecordMethods<P & F>) &
  Omit<RecordClass<P & F>, never> {
  return define(Parent as never, { ...Parent.fields, ...fields } as P & F, options) as never;
}

function define<F extends Fields>(
  Parent: new (given: object) => object,
  fields: F,
  { equality, written, checked = {} }: RecordOptions<F>,
): RecordClass<F> {
  const names = Object.keys(fields);
  const compared = equality ?? names;

  class Base extends Parent {
    static readonly fields = fields;

    constructor(given: Record<string, unknown>) {
      super(given);
      for (const name of names) {
        const value = given[name];
        const missing = fields[name]?.missing;
        (this as Record<string, unknown>)[name] =
          value === undefined && missing && !(name in given) ? missing({}) : value;
      }
    }

    static fromJson<T>(this: new (given: object) => T, json: unknown): T {
      return within(this.name, () => {
        const object = asJson(json);
        for (const name in checked) readField(checked[name] as Field<unknown>, name, object);
        return new this(readFields(fields, object));
      });
    }

    copyWith(changes: object): this {
      return Object.assign(Object.create(Object.getPrototypeOf(this)), this, changes);
    }

    equals(other: unknown): boolean {
      if (this === other) return true;
      if (compared === "identity" || !(other instanceof Base)) return false;
      return this.constructor === other.constructor && sameFields(this, other, compared);
    }

    toJson(): Json {
      const json: Record<string, unknown> = {};
      for (const name of written ?? names) {
        const field = fields[name] as Field<unknown>;
        const value = this[name as never] as unknown;
        const place = field.path.reduce<Record<string, unknown>>((outer, step) => {
          outer[step] ??= {};
          return outer[step] as Record<string, unknown>;
        }, json);
        place[field.keys[0] ?? snakeCase(name)] =
          value === undefined || value === null ? null : field.kind.write(value);
      }
      return json;
    }
  }
  return Base as never;
}

/** Reads records that come in a form of their own, beside the one that their class is made of. */
export function readFields<F extends Fields>(fields: F, json: Json): Values<F> {
  const read = Object.entries(fields).map(([name, field]) => [name, readField(field, name, json)]);
  return Object.fromEntries(read) as Values<F>;
}

/** The JSON keys of these fields are their own names: so the device stores what the server has in another form. */
export function ownNames<const F extends Fields>(fields: F): F {
  const named = Object.entries(fields).map(([name, field]) => [name, field.key(name)]);
  return Object.fromEntries(named) as F;
}

export function readField<T>(field: Field<T, boolean>, name: string, json: Json): T {
  const keys = field.keys.length > 0 ? field.keys : [snakeCase(name)];
  let place: Json | undefined = json;
  for (const step of field.path) {
    const inner: unknown = place?.[step];
    place = inner === undefined || inner === null ? undefined : within(step, () => asJson(inner));
  }
  for (const key of keys) {
    const value = place?.[key];
    if (value === undefined || value === null || field.kind.isNone?.(value)) continue;
    return within(key, () => field.kind.read(value));
  }
  if (field.missing) return field.missing(json);
  throw new FormatException(`"${keys.join('" or "')}" is missing`);
}

const snakeNames = new Map<string, string>();

function snakeCase(name: string): string {
  let snake = snakeNames.get(name);
  if (snake === undefined) {
    snake = name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`);
    snakeNames.set(name, snake);
  }
  return snake;
}
