import { useRef } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { SelectableChip } from "@/packages/zarnel_ui/controls/selectable_chip";
import { FieldGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { useFormField } from "@/packages/zarnel_ui/inputs/form";
import { useTiedError } from "@/packages/zarnel_ui/inputs/use_tied_error";
import { StepHeading } from "@/packages/zarnel_ui/stepper/step_heading";
import { RefusalText } from "../step_column";
import type { AttributeProps } from "./attribute_props";
import { CheckAttributeUpdated, DynamicAttributesBloc } from "./dynamic_attributes_bloc";

export function CheckAttribute({ attribute, refusal }: AttributeProps) {
  const bloc = useBloc(DynamicAttributesBloc);
  const view = useRef<View>(null);
  const { name, label, options, isRequired } = attribute;
  const field = useFormField({
    name,
    value: options,
    validator: () => attribute.validateAttribute,
    view: () => view.current,
  });
  const tied = useTiedError(refusal);
  const choose = (value: string, selected: boolean) => {
    field.changed();
    bloc.add(new CheckAttributeUpdated(name, value, selected));
  };
  return (
    <FieldGroup {...tied.field} ref={view} label={label} style={styles.group}>
      <StepHeading text={label} />
      {isRequired && <RefusalText message={t("required", { args: [label] })} />}
      <RefusalText {...tied.text} message={refusal} />
      <View style={styles.chips}>
        {options.map(({ value, label: answer, selected }) => (
          <SelectableChip
            key={value}
            label={answer}
            isSelected={selected}
            onTap={() => choose(value, !selected)}
          />
        ))}
      </View>
    </FieldGroup>
  );
}

const styles = StyleSheet.create({
  group: { gap: 6 },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 6 },
});
