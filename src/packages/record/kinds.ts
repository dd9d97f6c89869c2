import { formatDay, isNoDate, parseDateTime } from "./date_time";
import { asJson, Field, fail, type Json, type Kind, within } from "./field";

const plain = <T>(read: (value: unknown) => T): Field<T> =>
  new Field({ read, write: (value) => value });

/** Makes a field with a reader of its own. `write` gives the JSON form. */
export const custom = <T>(
  read: (value: unknown) => T,
  write: (value: T) => unknown = (value) => value,
): Field<T> => new Field({ read, write });

export const text = () =>
  plain((value) => (typeof value === "string" ? value : fail("text", value)));

export const int = () =>
  plain((value) => (Number.isInteger(value) ? (value as number) : fail("integer", value)));

export const real = () =>
  plain((value) => (typeof value === "number" ? value : fail("number", value)));

export const bool = () =>
  plain((value) => (typeof value === "boolean" ? value : fail("truth value", value)));

export const raw = () => plain(asJson);

export const asText = () => plain((value) => String(value));

const date = (read: (value: unknown) => Date, write: (value: Date) => string) =>
  new Field<Date>({
    read,
    write,
    isNone: (value) => typeof value === "string" && isNoDate(value),
  });

/** Reads an ISO 8601 text, as local time where it names no zone. */
export const dateTime = () =>
  date(
    (value) =>
      (typeof value === "string" ? parseDateTime(value) : undefined) ??
      fail("date and time", value),
    (value) => value.toISOString(),
  );

/** A day is the same in every time zone, whatever time of it the server adds. */
export const day = () =>
  date(
    (value) => dateTime().kind.read(typeof value === "string" ? value.slice(0, 10) : value),
    formatDay,
  );

/** The class of a record `T`, from which `T` is inferred. */
export interface Readable<T> {
  // biome-ignore lint/suspicious/noExplicitAny: each record has its own fields
  new (given: any): T;
  fromJson(json: unknown): NoInfer<T>;
}

/**
 * A nested record. It is named by a function, so that records may stand in any order; a record that
 * holds its own kind says so: `of((): Readable<Category> => Category)`.
 */
export function of<T>(type: () => Readable<T>): Field<T> {
  return new Field<T>({ read: (value) => type().fromJson(value), write: toJson });
}

export function list<T>(element: Field<T, boolean>): Field<readonly T[]> {
  const read = (value: unknown) => {
    if (!Array.isArray(value)) return fail("list", value);
    return value.map((each, index) => within(`[${index}]`, () => element.kind.read(each)));
  };
  return new Field<readonly T[]>({ read, write: (all) => all.map(element.kind.write) });
}

/** The keys of the JSON object are data. A server may write an empty one as an empty list. */
export function mapOf<T>(element: Field<T, boolean>): Field<Readonly<Record<string, T>>> {
  const each = (value: Json, convert: Kind<T>["read"]) =>
    Object.fromEntries(
      Object.entries(value).map(([key, entry]) => [key, within(key, () => convert(entry))]),
    );
  return new Field<Readonly<Record<string, T>>>({
    read: (value) =>
      Array.isArray(value) && value.length === 0 ? {} : each(asJson(value), element.kind.read),
    write: (value) =>
      Object.fromEntries(
        Object.entries(value).map(([key, entry]) => [key, element.kind.write(entry)]),
      ),
  });
}

/** One of the given wire texts. An unknown text gives `unknown`, or fails when there is none. */
export function oneOf<const T extends string>(
  members: readonly T[],
  { unknown, ignoreCase = false }: { unknown?: NoInfer<T>; ignoreCase?: boolean } = {},
): Field<T> {
  const normal = (wire: string) => (ignoreCase ? wire.toLowerCase() : wire);
  return plain((value) => {
    const found =
      typeof value === "string" && members.find((member) => normal(member) === normal(value));
    return found || (unknown ?? fail(`one of ${members.join(", ")}`, value));
  });
}

/** Gives the written form of records, lists of records and plain values. */
function toJson(value: unknown): unknown {
  if (typeof value === "object" && value !== null && "toJson" in value) {
    return (value as { toJson(): unknown }).toJson();
  }
  return value;
}
