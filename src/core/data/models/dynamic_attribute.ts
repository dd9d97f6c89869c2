import { asJson, type Json } from "@/packages/record/field";
import { asText, bool, custom, int, list, of, text } from "@/packages/record/kinds";
import { record } from "@/packages/record/record";

/** Its options can be searched. */
export class LiveSearch extends record({ style: text().opt() }) {}

/** The options come from there once other attributes have a value. */
export class DataSource extends record({
  /** The address has "%7Bname%7D" in place of the value of the attribute of that name. */
  url: text(),
  params: list(asText()),
}) {}

export class DynamicAttributeOption extends record({
  value: text(),
  label: asText().or("null"),
  /** Such an option stands before the others. */
  priority: bool().or(false),
  /** Set for a ticked option, where several can be ticked. */
  selected: bool().or(false),
}) {}

const options = () => list(of(() => DynamicAttributeOption)).or([]);

/** A number is counted in this unit, such as kilometres or miles. */
export class DynamicAttributeUnit extends record({
  label: text().opt(),
  /** The unit is sent beside the number, under this name. */
  name: text().opt(),
  options: options(),
  selectedUnit: text().opt(),
}) {
  /** The first unit counts until another one is chosen. */
  static override fromJson<T>(this: new (given: never) => T, json: unknown): T {
    const unit = super.fromJson(json) as DynamicAttributeUnit;
    return unit.select(unit.selectedUnit) as T;
  }

  /** Units go by their value; older drafts have the label. */
  select(unit: string | undefined): this {
    const chosen =
      this.options.find(({ value }) => value === unit) ??
      this.options.find(({ label }) => label === unit) ??
      this.options[0];
    return this.copyWith({ selectedUnit: chosen?.value });
  }

  get selectedLabel(): string | undefined {
    return this.options.find(({ value }) => value === this.selectedUnit)?.label;
  }
}

const rule = { type: text().opt(), message: text().opt() };

export class RequiredAttributeRule extends record(rule) {
  /** Gives what is wrong, as a key of a text that names the attribute. */
  validate(value: string | undefined): string | undefined {
    return value?.trim() ? undefined : this.message;
  }
}

export class NumberAttributeRule extends record({
  ...rule,
  min: int().at("range.min").opt(),
  max: int().at("range.max").opt(),
}) {
  validate(value = ""): string | undefined {
    const digits = value.trim();
    if (digits === "") return undefined;
    if (!/^[+-]?\d+$/.test(digits)) return "integer_number";
    const { min = -Infinity, max = Infinity } = this;
    return Number(digits) < min || Number(digits) > max ? this.message : undefined;
  }
}

type DynamicAttributeRule = RequiredAttributeRule | NumberAttributeRule;

const ruleTypes = new Map<unknown, typeof RequiredAttributeRule | typeof NumberAttributeRule>([
  ["required", RequiredAttributeRule],
  ["number", NumberAttributeRule],
]);

/** Rules that this version of the app doesn't know are left to the server. */
const rules = () => {
  const { kind } = list(custom(asJson));
  return custom(
    (value): readonly DynamicAttributeRule[] =>
      kind.read(value).flatMap((json: Json) => ruleTypes.get(json.type)?.fromJson(json) ?? []),
    (all) => all.map((each) => each.toJson()),
  ).or([]);
};

/** One field of a category's sell form, with what the seller entered. */
export class DynamicAttribute extends record({
  name: text(),
  label: text(),
  /** "select", "checkbox_group", "number", "number_with_select" or "text"; any other isn't shown. */
  type: text().opt(),
  liveSearch: of(() => LiveSearch).opt(),
  options: options(),
  unit: of(() => DynamicAttributeUnit).opt(),
  dataSource: of(() => DataSource).opt(),
  rules: rules(),
  /** What was entered, or the value of the chosen option; a checkbox group has it in its options. */
  selectedValue: text().opt(),
  /** Shown while nothing was entered, and never sent. */
  defaultValue: text().opt(),
}) {
  /** What is wrong with the value, as a key of a text that names the attribute. */
  get validateAttribute(): string | undefined {
    const awaitsOptions = this.dataSource !== undefined && this.options.length === 0;
    const applied = this.rules.filter(
      (each) => !(awaitsOptions && each instanceof RequiredAttributeRule),
    );
    const { value } = this;
    return applied.map((each) => each.validate(value)).find((fault) => fault !== undefined);
  }

  get isRequired(): boolean {
    return (
      this.options.length > 0 && this.rules.some((each) => each instanceof RequiredAttributeRule)
    );
  }

  get prioritizedOptions(): readonly DynamicAttributeOption[] {
    const first = this.options.filter(({ priority }) => priority);
    return [...first, ...this.options.filter(({ priority }) => !priority)];
  }

  get selectedDropDownFieldValue(): string | undefined {
    const shown = this.selectedValue ?? this.defaultValue;
    return this.options.find(({ value }) => value === shown)?.label;
  }

  /** The same choice as on a listing, whose values stand under the attributes' names. */
  withValuesOf(metadata: Json): this {
    const given = metadata[this.name] ?? undefined;
    if (this.type === "checkbox_group") {
      if (given === undefined) return this;
      const chosen = list(text()).kind.read(given);
      const choose = (option: DynamicAttributeOption) =>
        option.copyWith({ selected: chosen.includes(option.value) });
      return this.copyWith({ options: this.options.map(choose) });
    }
    if (!this.hasOneValue) return this;
    const unit = metadata[this.unit?.name ?? ""];
    return this.copyWith({
      selectedValue: given === undefined ? undefined : String(given),
      unit: unit === undefined || unit === null ? this.unit : this.unit?.select(String(unit)),
    });
  }

  /** What a listing is sent with, under the names that the server expects. */
  toMap(): Json {
    const { name, type, unit, selectedValue = null } = this;
    if (type === "checkbox_group") return { [name]: this.selectedOptions };
    if (!this.hasOneValue) return {};
    const isCounted = type === "number_with_select" && unit?.name !== undefined;
    return { [name]: selectedValue, ...(isCounted && { [unit.name]: unit.selectedUnit ?? null }) };
  }

  private get hasOneValue(): boolean {
    return ["select", "number", "text", "number_with_select"].includes(this.type ?? "");
  }

  private get selectedOptions(): readonly string[] {
    return this.options.filter(({ selected }) => selected).map(({ value }) => value);
  }

  private get value(): string | undefined {
    return this.type === "checkbox_group" ? this.selectedOptions[0] : this.selectedValue;
  }
}
