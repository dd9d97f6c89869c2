import type { DataSource, DynamicAttribute } from "@/core/data/models/dynamic_attribute";
import type { Repository } from "@/core/data/repository/repository";
import { locate } from "@/core/locator";
import { Bloc } from "@/packages/bloc/bloc";
import { same } from "@/packages/equality/same";
import { Value } from "@/packages/equality/value";

export abstract class DynamicAttributesEvent extends Value {
  constructor(
    /** The name of the attribute. */
    readonly name: string,
    readonly value: string,
  ) {
    super();
  }
}
export class TextAttributeUpdated extends DynamicAttributesEvent {}
export class NumberAttributeUpdated extends DynamicAttributesEvent {}
export class NumberWithSelectAttributeUpdated extends DynamicAttributesEvent {}
/** The value is what the number is counted in. */
export class DropdownNumberWithSelectAttributeUpdated extends DynamicAttributesEvent {}
/** The value is that of one option of several. */
export class CheckAttributeUpdated extends DynamicAttributesEvent {
  constructor(
    name: string,
    value: string,
    readonly selected: boolean,
  ) {
    super(name, value);
  }
}
/** An empty value takes the choice back. */
export class SelectAttributeUpdated extends DynamicAttributesEvent {}

export class DynamicAttributesState extends Value {
  constructor(readonly attributes: readonly DynamicAttribute[]) {
    super();
  }
}

/**
 * What a category asks, with the answers. The options of some questions hang on the answers to others,
 * as the models of a car do on its brand.
 */
export class DynamicAttributesBloc extends Bloc<DynamicAttributesEvent, DynamicAttributesState> {
  constructor(
    attributes: readonly DynamicAttribute[],
    private readonly repository: Pick<Repository, "getDynamicAttributeDependantOptions"> = locate(
      "repository",
    ),
  ) {
    super(new DynamicAttributesState(attributes));
    const enter = ({ name, value }: Pick<DynamicAttributesEvent, "name" | "value">) =>
      this.change([name], (attribute) => attribute.copyWith({ selectedValue: value }));
    this.on(TextAttributeUpdated, enter);
    const enterNumber = ({ name, value }: DynamicAttributesEvent) =>
      enter({ name, value: withoutGroups(value) });
    this.on(NumberAttributeUpdated, enterNumber);
    this.on(NumberWithSelectAttributeUpdated, enterNumber);
    this.on(DropdownNumberWithSelectAttributeUpdated, ({ name, value }) =>
      this.change([name], (attribute) =>
        attribute.copyWith({ unit: attribute.unit?.select(value) }),
      ),
    );
    this.on(CheckAttributeUpdated, ({ name, value, selected }) =>
      this.change([name], (attribute) => {
        const options = attribute.options.map((option) =>
          option.value === value ? option.copyWith({ selected }) : option,
        );
        return attribute.copyWith({ options });
      }),
    );
    this.on(SelectAttributeUpdated, ({ name, value }) => {
      const before = this.state.attributes.find((each) => each.name === name)?.selectedValue;
      if (value === (before ?? "")) return this.loadMissingOptions();
      this.change([name], (each) => each.copyWith({ selectedValue: value || undefined }));
      const dependants = this.dependantsOf(name);
      this.change(dependants, (each) => each.copyWith({ selectedValue: undefined, options: [] }));
      return this.loadMissingOptions();
    });
    // The options that were still on their way, or couldn't be had, when the step was left.
    void this.loadMissingOptions();
  }

  private change(
    names: readonly string[],
    edit: (attribute: DynamicAttribute) => DynamicAttribute,
  ): void {
    const attributes = this.state.attributes.map((each) =>
      names.includes(each.name) ? edit(each) : each,
    );
    this.emit(new DynamicAttributesState(attributes));
  }

  /** Gives the questions whose options hang on this one, directly or through others. */
  private dependantsOf(name: string): string[] {
    const found = new Set([name]);
    for (const parent of found) {
      for (const { name: child, dataSource } of this.state.attributes)
        if (dataSource?.params.includes(parent)) found.add(child);
    }
    found.delete(name);
    return [...found];
  }

  private async loadMissingOptions(): Promise<void> {
    const isMissing = ({ dataSource, options }: DynamicAttribute) =>
      dataSource !== undefined && options.length === 0;
    await Promise.all(
      this.state.attributes.filter(isMissing).map((each) => this.loadOptions(each)),
    );
  }

  private async loadOptions({ name, dataSource }: DynamicAttribute): Promise<void> {
    const answers = dataSource && this.answersFor(dataSource);
    if (!answers) return;
    try {
      const { url } = dataSource;
      const options = await this.repository.getDynamicAttributeDependantOptions(answers, url);
      // Another answer may have been given meanwhile.
      if (same(answers, this.answersFor(dataSource)))
        this.change([name], (attribute) => attribute.copyWith({ options }));
    } catch (error) {
      this.reportError(error);
    }
  }

  /** Gives the answers that the options hang on, or undefined while one is missing. */
  private answersFor({ params }: DataSource): Record<string, string> | undefined {
    const answers: Record<string, string> = {};
    for (const param of params) {
      const answer = this.state.attributes.find(({ name }) => name === param)?.selectedValue;
      if (!answer) return undefined;
      answers[param] = answer;
    }
    return answers;
  }
}

/** "120.000" and "120 000" are 120000. */
const withoutGroups = (text: string) =>
  /^\s*\d{1,3}([.\s]\d{3})+\s*$/.test(text) ? text.replace(/\D/g, "") : text;
