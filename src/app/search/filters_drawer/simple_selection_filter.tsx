import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { t } from "@/app/common/t";
import { useBloc } from "@/packages/bloc/provide";
import { IconButton } from "@/packages/zarnel_ui/controls/icon_button";
import { icons } from "@/packages/zarnel_ui/icons";
import { RadioGroup } from "@/packages/zarnel_ui/inputs/field_group";
import { RadioButton } from "@/packages/zarnel_ui/inputs/radio_button";
import { grey } from "@/packages/zarnel_ui/tokens/colors";
import { SearchBloc } from "../search_bloc";
import { RadioSelected } from "../search_event";
import type { FilterControlProps } from "./filter_control";
import { FilterExpansionTile } from "./filter_expansion_tile";
import { type FilterValueProps, filterValueStyle } from "./filter_value";

/** One value can be chosen at most. */
export function SimpleSelectionFilter({ filter, ...tile }: FilterControlProps) {
  if (filter.buckets.length === 0) return null;
  const selectedValue = filter.getSelectedValue();
  return (
    <FilterExpansionTile {...tile} title={filter.displayLabel} subtitle={filter.selectedLabel}>
      <RadioGroup label={filter.displayLabel} style={styles.values}>
        {filter.buckets.map(({ value, displayLabel }) => (
          <RadioCheckbox
            key={value}
            filterKey={filter.key}
            value={value}
            label={displayLabel}
            isSelected={value === selectedValue}
          />
        ))}
      </RadioGroup>
    </FilterExpansionTile>
  );
}

/** The link of the selected value leads to the search without it. */
const RadioCheckbox = memo(function RadioCheckbox({
  filterKey,
  value,
  label,
  isSelected,
}: FilterValueProps) {
  const search = useBloc(SearchBloc);
  const change = () => search.add(new RadioSelected(filterKey, value));
  return (
    <View style={[filterValueStyle, styles.value]}>
      <View style={styles.radio}>
        <RadioButton
          value={value}
          groupValue={isSelected ? value : undefined}
          label={label}
          onChanged={change}
        />
      </View>
      {isSelected && (
        <IconButton
          icon={icons.clear}
          label={t("clear")}
          size={16}
          color={grey[700]}
          onPress={change}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  values: { gap: 4 },
  value: { flexDirection: "row", alignItems: "center", minHeight: 48, paddingLeft: 4 },
  radio: { flex: 1 },
});
