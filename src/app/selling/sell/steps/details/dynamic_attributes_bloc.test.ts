import { expect, it } from "vitest";
import { DynamicAttribute, DynamicAttributeOption } from "@/core/data/models/dynamic_attribute";
import { eventually } from "@/core/testing/eventually";
import { observeBlocs } from "@/packages/bloc/observer";
import {
  DynamicAttributesBloc,
  NumberAttributeUpdated,
  SelectAttributeUpdated,
} from "./dynamic_attributes_bloc";

const option = (value: string) => new DynamicAttributeOption({ value, label: value });
const question = (name: string, param?: string) =>
  new DynamicAttribute({
    name,
    label: name,
    type: "select",
    options: param ? [] : [option("a"), option("b")],
    dataSource: param ? ({ url: name, params: [param] } as never) : undefined,
    rules: [],
  });

it("renews the options of all that hang on an answer, and drops late ones", async () => {
  observeBlocs({});
  const answers: (() => void)[] = [];
  const getDynamicAttributeDependantOptions = (values: object, url: string) =>
    new Promise<readonly DynamicAttributeOption[]>((resolve) => {
      answers.push(() => resolve([option(`${url} of ${Object.values(values)}`)]));
    });
  const bloc = new DynamicAttributesBloc(
    [question("brand"), question("model", "brand"), question("version", "model")],
    { getDynamicAttributeDependantOptions },
  );
  const choose = async (name: string, value: string) => {
    bloc.add(new SelectAttributeUpdated(name, value));
    await eventually(() => expect(answers.length).toBeGreaterThan(0));
  };
  const now = () =>
    bloc.state.attributes.map(({ selectedValue, options }) => [
      selectedValue,
      options.at(-1)?.value,
    ]);

  await choose("brand", "a");
  await choose("brand", "b");
  for (const answer of answers.splice(0).reverse()) answer();
  await eventually(() => expect(now()[1]).toEqual([undefined, "model of b"]));
  await choose("model", "model of b");
  answers.pop()?.();
  await eventually(() => expect(now()[2]?.[1]).toBe("version of model of b"));
  bloc.add(new SelectAttributeUpdated("version", "version of model of b"));
  bloc.add(new SelectAttributeUpdated("brand", "b"));
  expect(now()[2]?.[0]).toBe("version of model of b");
  bloc.add(new SelectAttributeUpdated("brand", "a"));
  expect(now()).toEqual([
    ["a", "b"],
    [undefined, undefined],
    [undefined, undefined],
  ]);
});

it.each([
  ["120.000", "120000"],
  ["1 200 000 ", "1200000"],
  ["1.6", "1.6"],
])("takes the number %s as %s", (typed, taken) => {
  const bloc = new DynamicAttributesBloc([question("mileage")], {
    getDynamicAttributeDependantOptions: async () => [],
  });
  bloc.add(new NumberAttributeUpdated("mileage", typed));
  expect(bloc.state.attributes[0]?.selectedValue).toBe(taken);
});
