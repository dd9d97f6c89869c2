import { asJson } from "@/packages/record/field";
import { FormatException } from "@/packages/record/format_exception";
import { asText, bool, custom, int, list, of, type Readable, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";
import { word } from "@/packages/record/word";
import { type FilterKind, rulesFor } from "./filter_kinds";
import { Place } from "./place";
import type { RequestParams } from "./request_params";

/**
 * One value that a filter offers. `selected` is what the server last said; `localSelected` follows
 * what the user chose since.
 */
export class SearchFilterBucket extends record(
  {
    value: asText().key("value", "id").or(""),
    label: asText().or(""),
    /** How many results have this value. */
    docCount: int().or(0),
    /** The query of the search that choosing this value leads to. */
    url: custom((link) => text().kind.read(link).split("?").at(-1) as string).opt(),
    selected: bool(),
    localSelected: bool().key("selected"),
    buckets: list(of((): Readable<SearchFilterBucket> => SearchFilterBucket)).or([]),
  },
  { equality: "identity" },
) {
  get displayLabel(): string {
    return this.docCount >= 1 ? `${this.label} (${this.docCount})` : this.label;
  }

  /** Selects the bucket when its value is among the given ones, or when that holds for one below it. */
  updateIfValueSelected(values: readonly string[]): SearchFilterBucket {
    if (values.includes(this.value)) {
      return this.copyWith({ localSelected: true, buckets: unSelectAll(this.buckets) });
    }
    const buckets = updateAll(this.buckets, values);
    return this.copyWith({ localSelected: buckets.some(isSelected), buckets });
  }

  unSelect(): SearchFilterBucket {
    return this.copyWith({ localSelected: false, buckets: unSelectAll(this.buckets) });
  }
}

type Buckets = readonly SearchFilterBucket[];

const isSelected = (bucket: SearchFilterBucket) => bucket.localSelected;
const unSelectAll = (buckets: Buckets) => buckets.map((bucket) => bucket.unSelect());
const updateAll = (buckets: Buckets, values: readonly string[]) =>
  buckets.map((bucket) => bucket.updateIfValueSelected(values));

/** A bound that the user typed, and the request's name for it. */
export class RangeFormRange extends record({
  key: asText(),
  value: custom((value) => {
    const written = String(value).trim();
    const number = written === "" ? Number.NaN : Number(written);
    if (Number.isFinite(number)) return number;
    throw new FormatException(`"${written}" is no number`);
  }),
}) {}

class BucketRange extends record({ buckets: list(of(() => SearchFilterBucket)) }) {}

const bucketRange = () => custom((range) => BucketRange.fromJson(range).buckets).or([]);
const typedBound = (path: string) =>
  of(() => RangeFormRange)
    .at(path)
    .opt()
    .lenient();

/** A way to narrow a search. Texts of ranges hold "%From%" and "%To%" for the translated words. */
export class SearchFilter extends record({
  /** Requests call the filter so. */
  key: text(),
  /** The filter's place in the result, counted from 1. */
  index: int(),
  label: text().opt(),
  type: word<FilterKind>().opt(),
  unit: text().opt(),
  selected: bool(),
  localSelected: bool().key("selected"),
  place: of(() => Place).opt(),
  buckets: list(of(() => SearchFilterBucket)).or([]),
  minRange: typedBound("ranges.min"),
  maxRange: typedBound("ranges.max"),
  minBuckets: bucketRange().key("min"),
  maxBuckets: bucketRange().key("max"),
}) {
  static override fromJson<T>(this: new (given: never) => T, json: unknown, index = 1): T {
    return super.fromJson({ ...asJson(json), index }) as T;
  }

  get isRangeBucket(): boolean {
    return this.type === "range-bucket";
  }

  get isSimple(): boolean {
    return this.type === "simple";
  }

  /** The filter as it looks once the given values are chosen. */
  select(values: readonly string[]): SearchFilter {
    const buckets = updateAll(this.buckets, values);
    let { minBuckets, maxBuckets } = this;
    if (this.rules.choice === "bounds") {
      minBuckets = updateAll(minBuckets, values.slice(0, 1));
      maxBuckets = updateAll(maxBuckets, values.slice(1, 2));
    }
    const localSelected = [...buckets, ...minBuckets, ...maxBuckets].some(isSelected);
    return this.copyWith({ buckets, minBuckets, maxBuckets, localSelected });
  }

  /** The filter as it looks once a bound is chosen, or taken back. */
  selectBounds(changed: { min?: string | undefined; max?: string | undefined }): SearchFilter {
    const { min = "", max = "" } = {
      min: this.getSelectedValue(this.minBuckets),
      max: this.getSelectedValue(this.maxBuckets),
      ...changed,
    };
    return this.select([min, max]);
  }

  /** The filter as it looks once bounds are typed. */
  typeBounds(min: number | undefined, max: number | undefined): SearchFilter {
    const bound = (end: string, value: number | undefined) =>
      value === undefined ? undefined : new RangeFormRange({ key: `${this.key}_${end}`, value });
    return this.copyWith({
      minRange: bound("min", min),
      maxRange: bound("max", max),
      localSelected: min !== undefined || max !== undefined,
    });
  }

  unSelect(): SearchFilter {
    return this.copyWith({
      buckets: unSelectAll(this.buckets),
      minBuckets: unSelectAll(this.minBuckets),
      maxBuckets: unSelectAll(this.maxBuckets),
      localSelected: false,
    });
  }

  /** The filter as it looks once this value is tapped. A chosen one is taken back, a category by one step. */
  toggle(value: string): SearchFilter {
    if (this.rules.takesSeveral) {
      const chosen = this.buckets.filter(isSelected).map((bucket) => bucket.value);
      const others = chosen.filter((each) => each !== value);
      return this.select(others.length < chosen.length ? others : [...chosen, value]);
    }
    if (value !== this.getSelectedValue()) return this.select([value]);
    const above = this.flattenedBuckets.find(({ buckets }) =>
      buckets.some((bucket) => bucket.value === value),
    );
    return this.select(above ? [above.value] : []);
  }

  /** The filter as it looks while the search for these parameters runs. */
  selectFrom(params: RequestParams): SearchFilter {
    if (this.type === "range-form") {
      const typed = (end: string) => {
        const text = params[`${this.key}_${end}`];
        return text === undefined || Number.isNaN(Number(text)) ? undefined : Number(text);
      };
      return this.typeBounds(typed("min"), typed("max"));
    }
    if (!this.doesKeyExistInMap(params)) return this.unSelect();
    return this.select(this.getValueFromMap(params)?.split(",") ?? []);
  }

  doesKeyExistInMap(params: RequestParams): boolean {
    return ["", "_min", "_max"].some((suffix) => Object.hasOwn(params, this.key + suffix));
  }

  getValueFromMap(params: RequestParams): string | undefined {
    const value = (key: string) => (Object.hasOwn(params, key) ? params[key] : undefined);
    if (this.rules.choice === "values") return value(this.key);
    return `${value(`${this.key}_min`) ?? null},${value(`${this.key}_max`) ?? null}`;
  }

  /** The last selected bucket, and of those below it the last selected again, down to the deepest. */
  getSelectedBucket(buckets: Buckets = this.buckets): SearchFilterBucket | undefined {
    if (!this.localSelected) return undefined;
    const last = buckets.findLast(isSelected);
    return last && (this.getSelectedBucket(last.buckets) ?? last);
  }

  getSelectedValue(buckets?: Buckets): string | undefined {
    return this.getSelectedBucket(buckets)?.value;
  }

  getSelectedLabel(): string | undefined {
    return this.getSelectedBucket()?.label;
  }

  get displayLabel(): string {
    return [this.label, this.unit && `(${this.unit})`].filter(Boolean).join(" ");
  }

  /** Every bucket, each followed by those below it. */
  get flattenedBuckets(): Buckets {
    const flatten = (buckets: Buckets): Buckets =>
      buckets.flatMap((bucket) => [bucket, ...flatten(bucket.buckets)]);
    return flatten(this.buckets);
  }

  get selectedLabel(): string | undefined {
    return this.rules.line(this);
  }

  get distinctSelectedLabels(): readonly string[] {
    return this.rules.chips(this);
  }

  get savedParams(): Readonly<Record<string, string | undefined>> {
    return this.rules.params(this);
  }

  private get rules() {
    return rulesFor(this.type);
  }
}
