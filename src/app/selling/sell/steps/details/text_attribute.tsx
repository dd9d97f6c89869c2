import { useBloc } from "@/packages/bloc/provide";
import { CustomTextFormField } from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import type { AttributeProps } from "./attribute_props";
import { DynamicAttributesBloc, TextAttributeUpdated } from "./dynamic_attributes_bloc";

export function TextAttribute({ attribute, refusal }: AttributeProps) {
  const bloc = useBloc(DynamicAttributesBloc);
  const { name, label, selectedValue, defaultValue } = attribute;
  const save = (text: string) => bloc.add(new TextAttributeUpdated(name, text));
  return (
    <CustomTextFormField
      name={name}
      caption={label}
      initialValue={selectedValue ?? defaultValue}
      validator={(text) => attribute.copyWith({ selectedValue: text }).validateAttribute}
      autovalidateMode="afterError"
      errorText={refusal}
      onChange={save}
      // A default that was left as it is becomes the answer.
      onSaved={selectedValue === undefined && defaultValue !== undefined ? save : undefined}
    />
  );
}
