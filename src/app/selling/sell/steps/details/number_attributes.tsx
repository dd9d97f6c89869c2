import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import type { DynamicAttribute } from "@/core/data/models/dynamic_attribute";
import { useBloc } from "@/packages/bloc/provide";
import {
  CustomTextFormField,
  type CustomTextFormFieldProps,
} from "@/packages/zarnel_ui/inputs/custom_text_form_field";
import { DropdownField } from "@/packages/zarnel_ui/inputs/dropdown_field";
import { ZText } from "@/packages/zarnel_ui/z_text";
import type { AttributeProps } from "./attribute_props";
import {
  DropdownNumberWithSelectAttributeUpdated,
  DynamicAttributesBloc,
  NumberAttributeUpdated,
  NumberWithSelectAttributeUpdated,
} from "./dynamic_attributes_bloc";

export function NumberAttribute({ attribute, refusal }: AttributeProps) {
  const bloc = useBloc(DynamicAttributesBloc);
  const { name, label, unit } = attribute;
  return (
    <CustomTextFormField
      {...numberFieldOf(attribute)}
      caption={label}
      suffixText={unit?.label}
      errorText={refusal}
      onChange={(text) => bloc.add(new NumberAttributeUpdated(name, text))}
    />
  );
}

/** Beside the number stands what it is counted in. */
export function NumberWithSelectAttribute({ attribute, refusal }: AttributeProps) {
  const bloc = useBloc(DynamicAttributesBloc);
  const { name, label, unit } = attribute;
  const units = unit?.options ?? [];
  return (
    <View style={styles.column}>
      <ZText aria-hidden importantForAccessibility="no">
        {label}
      </ZText>
      <View style={styles.row}>
        <View style={styles.number}>
          <CustomTextFormField
            {...numberFieldOf(attribute)}
            label={label}
            errorText={refusal}
            onChange={(text) => bloc.add(new NumberWithSelectAttributeUpdated(name, text))}
          />
        </View>
        <View style={styles.unit}>
          <DropdownField
            label={unit?.label ?? t("unit_of", { args: [label] })}
            options={units}
            selected={units.find(({ value }) => value === unit?.selectedUnit)}
            onChanged={({ value }) =>
              bloc.add(new DropdownNumberWithSelectAttributeUpdated(name, value))
            }
          />
        </View>
      </View>
    </View>
  );
}

function numberFieldOf(attribute: DynamicAttribute): CustomTextFormFieldProps {
  const { name, label, selectedValue, defaultValue } = attribute;
  return {
    name,
    initialValue: selectedValue ?? defaultValue,
    keyboardType: "number-pad",
    validator: () => {
      const fault = attribute.validateAttribute;
      return fault === undefined ? undefined : t(fault, { args: [label] });
    },
    autovalidateMode: "afterError",
  };
}

const styles = StyleSheet.create({
  column: { gap: 6 },
  row: { flexDirection: "row", gap: 4 },
  number: { flex: 2 },
  unit: { flex: 1 },
});
