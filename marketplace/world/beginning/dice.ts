/** Chance that falls the same way at each start. */
export class Dice {
  constructor(private seed: number) {}

  /** Dice for one thing alone: whatever is made before or beside it, they fall the same. */
  static for(name: string) {
    let seed = 0;
    for (const letter of name) seed = (Math.imul(seed, 31) + letter.charCodeAt(0)) | 0;
    return new Dice(seed);
  }

  /** Gives at least 0 and less than 1. */
  next() {
    this.seed = (this.seed + 0x6d2b79f5) | 0;
    let value = Math.imul(this.seed ^ (this.seed >>> 15), 1 | this.seed);
    value = (value + Math.imul(value ^ (value >>> 7), 61 | value)) ^ value;
    return ((value ^ (value >>> 14)) >>> 0) / 4294967296;
  }

  /** Gives a whole number from "least" to "most". */
  between(least: number, most: number) {
    return least + Math.floor(this.next() * (most - least + 1));
  }

  pick<Item>(items: readonly Item[]): Item {
    const item = items[Math.floor(this.next() * items.length)];
    if (item === undefined) throw new Error("Nothing to pick from");
    return item;
  }

  happens(probability: number) {
    return this.next() < probability;
  }
}
