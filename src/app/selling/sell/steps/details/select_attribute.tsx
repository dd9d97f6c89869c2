import { StyleSheet } from "react-native";
import type { DynamicAttributeOption } from "@/core/data/models/dynamic_attribute";
import { useBloc } from "@/packages/bloc/provide";
import { Dropdown } from "@/packages/zarnel_ui/inputs/dropdown";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { ZText } from "@/packages/zarnel_ui/z_text";
import type { AttributeProps } from "./attribute_props";
import { DynamicAttributesBloc, SelectAttributeUpdated } from "./dynamic_attributes_bloc";

type Option = Pick<DynamicAttributeOption, "value" | "label">;

const none: Option = { value: "", label: "-" };

export function SelectAttribute({ attribute, refusal }: AttributeProps) {
  const bloc = useBloc(DynamicAttributesBloc);
  const { name, label, options, prioritizedOptions, liveSearch } = attribute;
  const chosen = attribute.selectedDropDownFieldValue;
  const items: readonly Option[] = [none, ...prioritizedOptions];
  return (
    <Dropdown
      name={name}
      caption={label}
      items={items}
      selected={items.find((option) => option.label === chosen)}
      nameOf={labelOf}
      buildItem={drawOption}
      searchedBy={liveSearch && options.length > 0 ? textsOf : undefined}
      validator={() => attribute.validateAttribute}
      errorText={refusal}
      onChanged={({ value }) => bloc.add(new SelectAttributeUpdated(name, value))}
    >
      <ZText type="titleSmall" style={chosen === undefined && styles.placeholder}>
        {chosen ?? label}
      </ZText>
    </Dropdown>
  );
}

const labelOf = ({ label }: Option) => label;
const textsOf = ({ value, label }: Option) => [value, label];
const drawOption = ({ label }: Option) => <ZText type="bodyLarge">{label}</ZText>;

const styles = StyleSheet.create({ placeholder: { color: grey[700], fontWeight: "400" } });
