import { StyleSheet } from "react-native";
import { lookup } from "@/packages/localization/localization";
import type { DropdownOption } from "../dropdown_option";
import { grey } from "../tokens/colors";
import { ZText } from "../z_text";
import { Dropdown, type DropdownProps } from "./dropdown";

interface DropdownFieldProps<Value>
  extends Pick<
    DropdownProps<DropdownOption<Value>>,
    "name" | "caption" | "label" | "errorText" | "validator" | "onChanged"
  > {
  /** The label of this option shows while nothing is chosen, instead of a general one. */
  placeholder?: DropdownOption<Value>;
  selected?: DropdownOption<Value>;
  options: readonly DropdownOption<Value>[];
}

export function DropdownField<Value>({
  placeholder,
  selected,
  options,
  ...dropdown
}: DropdownFieldProps<Value>) {
  return (
    <Dropdown
      {...dropdown}
      items={options}
      // An equal option that was made anew is still the chosen one.
      selected={options.find((option) => option.value === selected?.value) ?? selected}
      nameOf={(option) => option.label}
      buildItem={(option) => <ZText type="bodyLarge">{option.label}</ZText>}
    >
      <ZText type="bodyMedium" style={styles.chosen}>
        {selected?.label || (placeholder?.label ?? lookup("select_option"))}
      </ZText>
    </Dropdown>
  );
}

const styles = StyleSheet.create({
  chosen: { color: grey.main },
});
