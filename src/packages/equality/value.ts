import type { Changes } from "./changes";
import { sameFields } from "./same";

/**
 * Base of states and events that compare by value. All fields count unless `compared` names some;
 * an empty list leaves only the class to compare.
 */
export abstract class Value {
  protected get compared(): readonly string[] | undefined {
    return undefined;
  }

  equals(other: unknown): boolean {
    if (!(other instanceof Value) || other.constructor !== this.constructor) return false;
    return sameFields(this, other, this.compared ?? Object.keys({ ...this, ...other }));
  }

  /** A copy with the given fields replaced. */
  copyWith<Given>(changes: Given & Changes<this, Given>): this {
    return Object.assign(Object.create(Object.getPrototypeOf(this)), this, changes);
  }
}
