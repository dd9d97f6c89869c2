import type { Changes } from "./changes";
import { sameFields } from "./same";

/** The names of fields that may hold nothing. */
export type News<State> = readonly {
  [Field in keyof State]-?: undefined extends State[Field] ? Field : never;
}[keyof State][];

/**
 * Base of states and events that compare by value. All fields count unless `compared` names some;
 * an empty list leaves only the class to compare.
 *
 * What a state tells once, such as a failure or that something was sent, stands in fields named by `toldOnce`:
 *
 *     class BioState extends Value {
 *       static override readonly toldOnce: News<BioState> = ["isSaved", "error"];
 *
 *       readonly isSaving: boolean = false;
 *       readonly isSaved?: boolean;
 *       readonly error?: ApiResponseException;
 *     }
 *
 * Such news lives for one state: the next copy is without it, so the last copy before `emit` brings it. A state
 * with news differs from the one before, so what happens twice is told twice. Only listeners read it
 * (`useBlocListener` hears every state); what is drawn, or asked for later, needs a field that stays.
 */
export abstract class Value {
  static readonly toldOnce: readonly string[] = [];

  protected get compared(): readonly string[] | undefined {
    return undefined;
  }

  equals(other: unknown): boolean {
    if (!(other instanceof Value) || other.constructor !== this.constructor) return false;
    if (hasNews(this) || hasNews(other)) return false;
    return sameFields(this, other, this.compared ?? Object.keys({ ...this, ...other }));
  }

  /** A copy with the given fields replaced, and without what was told once. */
  copyWith<Given>(changes: Given & Changes<this, Given>): this {
    const copy = Object.assign(Object.create(Object.getPrototypeOf(this)), this);
    for (const field of newsOf(this)) copy[field] = undefined;
    return Object.assign(copy, changes);
  }
}

const newsOf = (value: Value) => (value.constructor as typeof Value).toldOnce;

const hasNews = (value: Value) => newsOf(value).some((field) => value[field as keyof Value]);
