import { Value } from "@/packages/equality/value";
import { FormatException } from "@/packages/record/format_exception";

export class AppVersion extends Value {
  constructor(
    readonly major: number,
    readonly minor: number,
    readonly patch: number,
  ) {
    super();
  }

  /** Reads "1.2.3". Further parts don't count. */
  static fromString(this: void, written: string): AppVersion {
    const match = /^(\d+)\.(\d+)\.(\d+)(\.|$)/.exec(written.trim());
    if (!match) throw new FormatException(`"${written}" is no version`);
    return new AppVersion(Number(match[1]), Number(match[2]), Number(match[3]));
  }

  isLowerThan(other: AppVersion): boolean {
    return (this.major - other.major || this.minor - other.minor || this.patch - other.patch) < 0;
  }
}
