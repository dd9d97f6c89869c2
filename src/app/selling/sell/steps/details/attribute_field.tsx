import { type FunctionComponent, memo } from "react";
import type { AttributeProps } from "./attribute_props";
import { CheckAttribute } from "./check_attribute";
import { NumberAttribute, NumberWithSelectAttribute } from "./number_attributes";
import { SelectAttribute } from "./select_attribute";
import { TextAttribute } from "./text_attribute";

const fields: Readonly<Record<string, FunctionComponent<AttributeProps>>> = {
  select: SelectAttribute,
  checkbox_group: CheckAttribute,
  number: NumberAttribute,
  number_with_select: NumberWithSelectAttribute,
  text: TextAttribute,
};

/** A form has many questions, and only the one that is being answered is drawn again. */
export const AttributeField = memo(function AttributeField(props: AttributeProps) {
  const Field = fields[props.attribute.type ?? ""];
  return Field ? <Field {...props} /> : null;
});
