import { reportError } from "@/packages/bloc/observer";
import { asJson, type Field } from "@/packages/record/field";
import { FormatException } from "@/packages/record/format_exception";
import { custom, list, of, type Readable } from "@/packages/record/kinds";
import { readField } from "@/packages/record/record";

/** A record as a part of something larger: what can't be read is reported, and another value stands for it. */
export function readableOr<T>(
  type: () => Readable<T>,
  standIn: (json: unknown) => NoInfer<T>,
): Field<T> {
  const { read, write } = of(type).kind;
  return custom((json) => {
    try {
      return read(json);
    } catch (error) {
      reportError(error);
      return standIn(json);
    }
  }, write);
}

/** The only member that counts of an object which is a side matter. Where that can't be read, there is none. */
export const onlyMember = <T>(key: string, member: Field<T>): Field<T | undefined, true> =>
  custom(
    (json) => readField(member.opt(), key, asJson(json)),
    (value) => ({ [key]: value }),
  )
    .opt()
    .lenient();

/** A list has records, and none of them can be read. */
export class NothingReadable extends FormatException {
  constructor(readonly leftOut: number) {
    super("nothing in the list can be read");
  }
}

/**
 * A list without the records that can't be read; each of them is reported. When that leaves none, nothing is known
 * of the list, so it fails instead of being taken for an empty one.
 */
export function readableOnes<T>(type: () => Readable<T>): Field<readonly T[]> {
  const each = readableOr<T | undefined>(type, () => undefined);
  const { read, write } = list(each).kind;
  return custom((json) => {
    const all = read(json);
    const readable = all.filter((one) => one !== undefined);
    if (readable.length === 0 && all.length > 0) throw new NothingReadable(all.length);
    wholeLists.set(readable, all);
    return readable;
  }, write);
}

const wholeLists = new WeakMap<readonly unknown[], readonly unknown[]>();

/** Gives a list of `readableOnes` with nothing in the place of each record that it lacks. */
export const withGaps = <T>(records: readonly T[]): readonly (T | undefined)[] =>
  (wholeLists.get(records) as readonly (T | undefined)[] | undefined) ?? records;
